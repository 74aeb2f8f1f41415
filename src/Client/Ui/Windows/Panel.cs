namespace Velmorin.Client.Ui;

/// <summary>
/// Cream paper under a teal awning, with a title and its content in a column. A <see cref="Dialog"/> has one; alone it stands
/// on a main screen: <c>new Panel("#level", width: 836) { level, levelUpButton }.At(960, 134)</c>.
/// </summary>
public sealed class Panel : Column
{
    public const float Head = 96;

    /// <summary>What a title leaves to a cross.</summary>
    public const float CrossRoom = 90;

    const float Margin = 38;
    const float PagesTop = 84;
    const float ListsTop = 166;

    static readonly ShapeStyle timerPill = new(Form.Pill, Colors.Ink.WithAlpha(90));

    [Unnamed] readonly Label? titleLabel;

    /// <param name="title">A key or a text. Without one there is no head.</param>
    /// <param name="heading">The title as a label of the window, for one that changes: <c>new(Texts.WindowTitle)</c>.</param>
    /// <param name="timer">A label of the window for a time that runs out, beside the title: <c>new(Texts.Timer)</c>.</param>
    /// <param name="height">For panels with a list: content that grows shares the room. Otherwise the panel is as high as its content.</param>
    /// <param name="icon">Before the title.</param>
    /// <param name="gap">Between the parts of the content.</param>
    /// <param name="pages">Tabs at the right edge, made with <see cref="Tabs.Right"/>.</param>
    /// <param name="lists">Tabs at the left edge, made with <see cref="Tabs.Left"/>.</param>
    /// <param name="headEnd">What the title leaves free on the right.</param>
    /// <param name="tone">Of the head; rose for the family.</param>
    /// <param name="tops">Tabs on the upper edge, made with <see cref="Tabs.Top"/>.</param>
    /// <param name="cross">A button for the corner, made with <see cref="Buttons.Close"/>.</param>
    public Panel(string? title = null, Label? heading = null, Label? timer = null, float width = 900, float? height = null, string? icon = null,
        float gap = 20, TabGroup? pages = null, TabGroup? lists = null, float headEnd = Margin,
        Tone? tone = null, TabGroup? tops = null, UIButton? cross = null) : base(gap)
    {
        (Width, TakesPointer, HeadEnd) = (width, true, cross is null ? headEnd : Math.Max(headEnd, CrossRoom));
        if (height is { } high) Height = high;
        if (title is not null) heading = new Label(Texts.WindowTitle, title);
        titleLabel = heading;
        Padding = new(Margin, heading is null ? Margin + 8 : Head + 50, Margin, 36);

        if (pages is not null) Add(EdgeTabs(pages).At(width, PagesTop).Floating());
        if (lists is not null) Add(EdgeTabs(lists).AtTopRight(width, ListsTop).Floating());
        Add(new Shape(Shapes.Window).Fill().Floating());
        if (tops is not null) Tabs.Above(tops).At(44, -78).Floating().SetParent(this, 0);
        if (heading is not null) AddHead(heading, icon, timer, tone ?? Tone.Sea);
        if (cross is not null) Add(cross);
    }

    /// <summary>What the title leaves free on the right.</summary>
    public float HeadEnd { get; }

    /// <summary>How far to the right its title reaches on the canvas.</summary>
    public float TitleEnd => titleLabel?.ToCanvas(new(Math.Min(titleLabel.PreferredWidth, titleLabel.Size.X), 0)).X ?? 0;

    void AddHead(Label heading, string? icon, Label? timer, Tone tone)
    {
        var awning = new ShapeStyle(Form.Rectangle, Colors.White.WithAlpha(0)) { Ornament = Shapes.Awning with { First = tone.Dark } };
        Add(new Shape(Shapes.WindowHead(tone)).FillTop(Head).Floating());
        Add(new Shape(awning).FillTop(Shapes.Awning.Height, Head).Floating());
        Add(TitleRow(heading, icon, timer).Padded(new(Margin, 0, HeadEnd, 0)).FillTop(Head).Floating());
    }

    static Row TitleRow(Label heading, string? icon, Label? timer)
    {
        var row = new Row(14);
        heading.Fit = TextFit.Shrink;
        if (icon is not null) row.Add(new Picture(icon).Sized(58, 58));
        row.Add(heading.Growing());
        if (timer is null) return row;
        // The title still gives way when the head is full, but the timer stands close to it.
        heading.Growing(0.001f);
        row.Add(new Row(12) { new Picture("clock-fill") { Tint = Colors.Gold }.Sized(34, 34), timer }.Padded(new(20, 10, 22, 10)).On(timerPill));
        row.Add(new Node().Growing());
        row.Gap = 28;
        return row;
    }

    static Column EdgeTabs(TabGroup group) => new Column(16) { group.Tabs };
}
