namespace Velmorin.Client.Ui;

/// <summary>
/// A list with its bar, whose end fades into the panel: <c>new ScrollList { Height = 600 }</c>, then
/// <c>list.Show(quests, () => new QuestRow(), (row, quest) => row.Init(quest))</c>.
/// </summary>
public sealed class ScrollList : Node
{
    const float BarGap = 24;
    const float FadeHeight = 60;

    /// <summary>Room for what reaches out of the rows, such as tags and dots.</summary>
    const float Overhang = 12;

    /// <summary>What the rows leave free while there is a bar.</summary>
    const float ForBar = ScrollBar.Thickness + BarGap;

    static readonly ShapeStyle fade = new(Form.Rectangle, new Fill(Colors.Panel.To.WithAlpha(0), Colors.Panel.To));

    [Unnamed] readonly ScrollView view = new();
    [Unnamed] readonly Node foot = new Shape(fade) { BlocksPointer = false };
    [Unnamed] readonly ScrollBar bar;

    /// <param name="rows">What scrolls; by default a column of rows.</param>
    /// <param name="onPanel">False over a picture: nothing fades, and the bar is light.</param>
    public ScrollList(Container? rows = null, bool onPanel = true)
    {
        bar = new ScrollBar(view, onPanel);
        Rows = rows ?? new Column(14);
        if (Rows is Grid grid) grid.Fills = true;
        if (Rows.Padding == default) Rows.Padding = new(Overhang, Overhang, Overhang, 30);
        view.Add(Rows);
        AddPart(view);
        if (onPanel) AddPart(foot.FillBottom(FadeHeight, margin: -Overhang));
        AddPart(bar);
        view.Scrolled += MarkBar;
    }

    /// <summary>Holds the rows.</summary>
    [field: Unnamed]
    public Container Rows { get; }

    public ScrollView View => view;

    /// <summary>Off where the ground isn't the same all along its end.</summary>
    public bool Fades { get; init; } = true;

    /// <summary>For rows that are placed to fit their ground, with the bar beside it: they don't get wider when it goes.</summary>
    public bool RowsKeepPlace { get; init; }

    /// <summary>One row for each item; rows that are there are used again.</summary>
    public void Show<TRow, TItem>(IEnumerable<TItem> items, Func<TRow> make, Action<TRow, TItem> fill) where TRow : Node => Rows.Show(items, make, fill);

    public override Node ContentNode => Rows;

    protected override bool ArrangesChildren => true;

    protected override bool HasContentSize => true;

    protected override Vector2 MeasureContent(float maxWidth)
    {
        if (Grow > 0) return Vector2.Zero;
        var wants = view.PreferredSize(maxWidth + 2 * Overhang - (RowsKeepPlace ? ForBar : 0));
        return new(Math.Min(maxWidth, wants.X - 2 * Overhang + ForBar), wants.Y);
    }

    protected override void ArrangeChildren()
    {
        PlaceView();
        var had = bar.Active;
        MarkBar();
        if (bar.Active != had) PlaceView();
    }

    /// <summary>The rows are as wide as the list, unless a bar stands beside them.</summary>
    void PlaceView()
    {
        Arrange(view, -Overhang, 0, Size.X + 2 * Overhang - (bar.Active || RowsKeepPlace ? ForBar : 0), Size.Y);
        view.LayoutNow();
    }

    void MarkBar()
    {
        var (range, height) = (view.Range.Y, Size.Y);
        bar.Active = range > 0;
        foot.Active = Fades && range > 0 && view.Offset.Y < range - 1;
        if (range <= 0) return;
        Arrange(bar, Size.X - ScrollBar.Thickness, 0, ScrollBar.Thickness + ScrollBar.Reach, height);
        bar.Follow();
    }
}
