namespace Velmorin.Client.Features;

/// <summary>All that tutorials show, over every window.</summary>
public sealed class TutorialView : Node, ILateUpdates
{
    /// <summary>Where the sign's right end stands on a bubble at its usual place.</summary>
    static readonly Vector2 usualHintPlace = new(1285, 380);

    readonly TapHint tapHint = new() { Active = false };
    [Unnamed] readonly QuestGoToController goTo;
    readonly HappyMoment moment;

    public TutorialView(InputGate inputGate, ITutorialModule tutorial, QuestGoToController goTo, HappyMoment moment)
    {
        (this.goTo, this.moment) = (goTo, moment);
        (Name, InputGate, ClickToContinue) = (nameof(TutorialView), inputGate, new(tutorial, moment));
        Add(Fade.Fill(), ClickToContinue.Fill(), TextBubble, tapHint.AtBottomLeft(0, 0), Ping);
        tapHint.Pivot = new(1, 0.5f);
    }

    public TutorialFade Fade { get; } = new();

    public TutorialClickToContinue ClickToContinue { get; }

    public TutorialTextBubble TextBubble { get; } = new();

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
        // While the player works in a window over the target or away from it, is led elsewhere by a quest or has something to be glad
        // about, the hint would only be in the way.
        var isLed = Ping.IsOn && (goTo.IsOnTheWay || goTo.PointsAt is not null);
        var isBusyElsewhere = Ping.IsCovered || Ping.WaitsForTarget || (isLed && goTo.PointsAt != Ping.Target) || moment.IsOn;
        Fade.IsLifted = TextBubble.IsHeldBack = moment.IsOn;
        Ping.GiveWay(isLed || isBusyElsewhere);
        TextBubble.GiveWay(!ClickToContinue.IsOn && (TextBubble.IsCovered || isBusyElsewhere || LiesUnderHerWords(Ping.Target)));
        // A tap on her words doesn't mean what lies below them, but they may be what a tap closes.
        TextBubble.BlocksPointer = TextBubble is { IsOn: true, Alpha: 1 } && !ClickToContinue.IsOn;
        tapHint.Active = ClickToContinue.IsOn && !moment.IsOn;
        if (tapHint.Active) tapHint.Position = TextBubble.IsOn ? TextBubble.ToCanvas(TextBubble.Size) - new Vector2(25, 0) : usualHintPlace;
    }
}
