using Velmorin.Client.Ui.Controls;
using Velmorin.Client.Ui.Sound;
using Velmorin.Client.Ui.States;
using Velmorin.Client.Ui.Theme;
using Velmorin.Engine.Drawing;
using Velmorin.Engine.Scene;
using Velmorin.Engine.Text;
using Velmorin.Engine.Tweens;

namespace Velmorin.Client.Ui.Windows;

/// <summary>
/// The usual window: cream paper under a teal awning, with its title, a cross to close it, and its content in a column.
/// <code>protected override Node Layout() => new Dialog("#profile_title", width: 900) { portrait, new ButtonRow { saveButton } };</code>
/// </summary>
public sealed class Dialog : Node, IWindowFrame
{
    const float Head = 96;
    const float Margin = 38;
    const float TabsTop = 166;

    static readonly ShapeStyle timerPill = new(Form.Pill, Colors.Ink.WithAlpha(90));

    [Unnamed] readonly Column panel;
    [Unnamed] readonly Row titleRow = new(14);
    readonly UIButton closeButton = Buttons.Close();
    readonly UIButton infoButton = Buttons.Info();

    /// <param name="title">A key or a text. Without one the window has no head.</param>
    /// <param name="heading">The title as a label of the window, for one that changes: <c>new(Texts.WindowTitle)</c>.</param>
    /// <param name="timer">A label of the window for a time that runs out, beside the title: <c>new(Texts.Timer)</c>.</param>
    /// <param name="height">For windows with a list: content that grows shares the room. Otherwise the window is as high as its content.</param>
    /// <param name="icon">Before the title.</param>
    /// <param name="gap">Between the parts of the content.</param>
    /// <param name="closes">False for questions that the player must answer.</param>
    /// <param name="explains">True when the window has a <see cref="UIWindowBase.ShowWindowInfo"/>: adds its question mark.</param>
    /// <param name="pages">Tabs at the right edge, made with <see cref="Tabs.Right"/>.</param>
    /// <param name="lists">Tabs at the left edge, made with <see cref="Tabs.Left"/>.</param>
    public Dialog(string? title = null, Label? heading = null, Label? timer = null, float width = 900, float? height = null, string? icon = null,
        float gap = 20, bool closes = true, bool explains = false, TabGroup? pages = null, TabGroup? lists = null)
    {
        this.Fill();
        if (title is not null) heading = new Label(Texts.WindowTitle, title);
        base.Add(new Veil(Colors.Veil).When(UIStateChanger.OnState, alpha: 1, of: StateChanger));
        panel = new Column(gap) { Width = width, TakesPointer = true, Padding = new(Margin, heading is null ? Margin + 8 : Head + 50, Margin, 36) }.AtCenter();
        if (height is { } high) panel.Height = high;
        panel.When(UIStateChanger.OnState, alpha: 1, of: StateChanger);
        StateChanger.Elements.Add(new Entrance(panel));
        base.Add(panel);

        if (pages is not null) panel.Add(EdgeTabs(pages).At(width, TabsTop));
        if (lists is not null) panel.Add(EdgeTabs(lists).AtTopRight(width, TabsTop));
        panel.Add(new Shape(Shapes.Window) { Floats = true }.Fill());
        if (heading is not null)
        {
            heading.Fit = TextFit.Shrink;
            panel.Add(new Shape(Shapes.WindowHead) { Floats = true }.FillTop(Head));
            panel.Add(new Shape(new ShapeStyle(Form.Rectangle, Colors.White.WithAlpha(0)) { Ornament = Shapes.Awning }) { Floats = true }.FillTop(Shapes.Awning.Height, Head));
            if (icon is not null) titleRow.Add(new Picture(icon) { Width = 58, Height = 58 });
            // It gives way when the head is full, and takes no more room than it needs while something stands behind it.
            titleRow.Add(heading.Growing(timer is null ? 1 : 0.001f));
            if (timer is not null) titleRow.Add(new Row { new Node { Width = 18 }, TimerPill(timer) });
            if (timer is not null) titleRow.Add(new Node().Growing());
        }
        (closeButton.Active, infoButton.Active) = (closes, explains);
        titleRow.Floats = true;
        panel.Add(titleRow.At(Margin, 0, width - Margin - (explains ? 160 : 90), Head));
        panel.Add(infoButton.AtTopRight(84, 16).Floating());
        panel.Add(closeButton.AtTopRight(-22, -26).Floating());
    }

    public UIStateChanger StateChanger { get; } = new()
    {
        CustomTransitions =
        [
            new("*", UIStateChanger.OnState, Motion.WindowIn.Seconds, Motion.WindowIn.Ease),
            new("*", UIStateChanger.OffState, Motion.WindowOut.Seconds, Motion.WindowOut.Ease),
        ],
    };

    /// <summary>Content goes into the column, one below the other.</summary>
    public new void Add(Node child) => panel.Add(child);

    static Column EdgeTabs(TabGroup group) => new Column(16, Align.Start) { group.Tabs }.Floating();

    static Row TimerPill(Label timer) => new Row(12)
    {
        new Shape(timerPill).Fill().Floating(),
        new Picture("clock-fill") { Tint = Colors.Gold }.Sized(34, 34),
        timer,
    }.Padded(new(20, 10, 22, 10));

    /// <summary>The window comes and goes with a sound, and a little smaller than it is.</summary>
    sealed class Entrance(Node panel) : UIStateElementBase(panel)
    {
        const float Before = 0.92f, After = 0.96f;

        public override void SetStateInstant(string state) => Target.Scale = new(state == UIStateChanger.OnState ? 1 : Before);

        public override Tween SetState(string state, float time, Ease ease, CancellationToken token = default)
        {
            var comes = state == UIStateChanger.OnState;
            Target.Game.Start(new SfxPlayer(Target, comes ? Sounds.Open : Sounds.Close).Play);
            return comes
                ? Target.ScaleTo(1, time, ease)
                : Target.ScaleTo(After, time, ease).OnComplete(() => Target.Scale = new(Before));
        }
    }
}
