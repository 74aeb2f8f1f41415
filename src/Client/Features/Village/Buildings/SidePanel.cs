namespace Velmorin.Client.Features;

/// <summary>The frame of a building's window: a panel that slides in at the right and leaves the town in view. A tap beside it closes it.</summary>
public sealed class SidePanel : Node, IWindowFrame
{
    /// <summary>How much of the screen's width it takes.</summary>
    public const float Covers = 900;

    const float Top = 134;

    readonly UIButton hideButtonBG = new UIButton { PressedScale = 1 }.HidesWindow();
    readonly UIButton hideButton = Buttons.Close();
    [Unnamed] readonly Panel panel;

    public SidePanel(Label heading)
    {
        this.Fill();
        panel = new Panel(heading: heading, width: Covers - 40, height: 916, gap: 14, cross: hideButton);
        AddPart(hideButtonBG.Fill());
        AddPart(panel.AtTopRight(-120, Top).When(UIStateChanger.OnState, alpha: 1, place: open => open.AtTopRight(40, Top), of: StateChanger));
    }

    public UIStateChanger StateChanger { get; } = new() { DefaultTransitionTime = Motion.Change.Seconds };

    public override Node ContentNode => panel;

    protected override void OnEnabled() => this.PlaySound(Sounds.Open);
}
