namespace Velmorin.Client.Features;

/// <summary>All that tutorials show, over every window.</summary>
public sealed class TutorialView : Node, ILateUpdates
{
    /// <summary>Where the sign's right end stands on a bubble at its usual place.</summary>
    static readonly Vector2 usualHintPlace = new(1285, 380);

    readonly TapHint tapHint = new() { Active = false };
    readonly Attention attention;

    public TutorialView(InputGate inputGate, ITutorialModule tutorial, Attention attention)
    {
        (Name, InputGate, ClickToContinue, TextBubble, this.attention) = (nameof(TutorialView), inputGate, new(tutorial), new(attention), attention);
        Add(Fade.Fill(), ClickToContinue.Fill(), TextBubble, tapHint.AtBottomLeft(0, 0), Ping);
        tapHint.Pivot = new(1, 0.5f);
    }

    public TutorialFade Fade { get; } = new();

    public TutorialClickToContinue ClickToContinue { get; }

    public TutorialTextBubble TextBubble { get; }

    public TutorialPing Ping { get; } = new();

    /// <summary>A layer of its own, below this one.</summary>
    [field: Unnamed]
    public InputGate InputGate { get; }

    /// <summary>The player may have drawn the town's map so.</summary>
    bool LiesUnderHerWords(Node? thing) => thing is not null && TextBubble.Contains(thing.ToCanvas(thing.Size / 2));

    void ILateUpdates.LateUpdate()
    {
        // A gate that allowed only what is gone or covered would lock the player in.
        InputGate.TakesPointer = InputGate.LeavesAWay;
        this.StepAside(attention.IsOnCelebration);
        // While the player works in a window over the target or away from it, or is led elsewhere, the hint would only be in the way.
        var isBusyElsewhere = Ping.IsCovered || Ping.WaitsForTarget || (Ping.IsOn && !attention.LetsGuideSpeakOf(Ping.Target));
        Ping.GiveWay(isBusyElsewhere || !attention.LetsGuidePoint);
        TextBubble.GiveWay(attention.IsOnCelebration || (!ClickToContinue.IsOn && (TextBubble.IsCovered || isBusyElsewhere || LiesUnderHerWords(Ping.Target))));
        // A tap on her words doesn't mean what lies below them, but they may be what a tap closes.
        TextBubble.BlocksPointer = TextBubble is { IsOn: true, Alpha: 1 } && !ClickToContinue.IsOn;
        tapHint.Active = ClickToContinue.IsOn;
        if (tapHint.Active) tapHint.Position = TextBubble.IsOn ? TextBubble.ToCanvas(TextBubble.Size) - new Vector2(25, 0) : usualHintPlace;
    }
}
