namespace Velmorin.Client.Ui;

/// <summary>
/// The usual window: a <see cref="Panel"/> over a veil, with a cross to close it.
/// <code>protected override Node Layout() => new Dialog("#profile_title", width: 900) { portrait, new ButtonRow { saveButton } };</code>
/// </summary>
public sealed class Dialog : Node, IWindowFrame
{
    [Unnamed] readonly Panel panel;
    readonly UIButton closeButton = Buttons.Close();
    readonly UIButton infoButton = Buttons.Info();

    /// <inheritdoc cref="Panel"/>
    /// <param name="closes">False for questions that the player must answer.</param>
    /// <param name="explains">True when the window has a <see cref="UIWindowBase.ShowWindowInfo"/>: adds its question mark.</param>
    public Dialog(string? title = null, Label? heading = null, Label? timer = null, float width = 900, float? height = null, string? icon = null,
        float gap = 20, bool closes = true, bool explains = false, TabGroup? pages = null, TabGroup? lists = null, Tone? tone = null, TabGroup? tops = null)
    {
        this.Fill();
        AddPart(new Veil(Colors.Veil).When(UIStateChanger.OnState, alpha: 1, of: StateChanger));
        panel = new Panel(title, heading, timer, width, height, icon, gap, pages, lists, headEnd: explains ? 160 : Panel.CrossRoom, tone, tops, closeButton);
        AddPart(panel.AtCenter().When(UIStateChanger.OnState, alpha: 1, of: StateChanger));
        StateChanger.Elements.Add(new Entrance(panel));
        (closeButton.Active, infoButton.Active) = (closes, explains);
        panel.Add(infoButton.AtTopRight(84, 16).Floating());
    }

    /// <summary>For a dialog whose pages differ in size, or that has something in its head.</summary>
    public Panel Panel => panel;

    public UIStateChanger StateChanger { get; } = new()
    {
        CustomTransitions =
        [
            new("*", UIStateChanger.OnState, Motion.WindowIn.Seconds, Motion.WindowIn.Ease),
            new("*", UIStateChanger.OffState, Motion.WindowOut.Seconds, Motion.WindowOut.Ease),
        ],
    };

    /// <summary>Content goes into the column, one below the other.</summary>
    public override Node ContentNode => panel;

    /// <summary>The window comes and goes with a sound, and a little smaller than it is.</summary>
    sealed class Entrance(Node panel) : UIStateElementBase(panel)
    {
        const float Before = 0.92f, After = 0.96f;

        public override void SetStateInstant(string state) => Target.Scale = new(state == UIStateChanger.OnState ? 1 : Before);

        public override Tween SetState(string state, float time, Ease ease, CancellationToken token = default)
        {
            var comes = state == UIStateChanger.OnState;
            Target.Life.Start(new SfxPlayer(Target, comes ? Sounds.Open : Sounds.Close).Play);
            return comes
                ? Target.ScaleTo(1, time, ease)
                : Target.ScaleTo(After, time, ease).OnComplete(() => Target.Scale = new(Before));
        }
    }
}
