namespace Velmorin.Client.Features;

/// <summary>All that tutorials show, over every window.</summary>
public sealed class TutorialView : Node, ILateUpdates
{
    /// <summary>Where the sign's right end stands on a bubble at its usual place.</summary>
    static readonly Vector2 usualHintPlace = new(1285, 380);

    readonly TapHint tapHint = new() { Active = false };

    public TutorialView(InputGate inputGate, ITutorialModule tutorial)
    {
        (Name, InputGate, ClickToContinue) = (nameof(TutorialView), inputGate, new(tutorial));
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

    void ILateUpdates.LateUpdate()
    {
        // A gate that allowed only what is gone or covered would lock the player in.
        InputGate.TakesPointer = InputGate.LeavesAWay;
        // Words about something that a window covers would only lie in the way there, unless they wait for a tap.
        Ping.GiveWay(Ping.IsCovered);
        TextBubble.GiveWay(!ClickToContinue.IsOn && (TextBubble.IsCovered || Ping.IsCovered));
        tapHint.Active = ClickToContinue.IsOn;
        if (tapHint.Active) tapHint.Position = TextBubble.IsOn ? TextBubble.ToCanvas(TextBubble.Size) - new Vector2(25, 0) : usualHintPlace;
    }
}
