namespace Velmorin.Client.Ui;

/// <summary>The kinds of tabs: pills in a panel, and flags at a window's right, left or upper edge.</summary>
public static class Tabs
{
    /// <summary>Of a tab at the right edge.</summary>
    public const float RightWidth = 126;

    static readonly Fill paper = new(SKColors.White, Colors.Hex(0xFFE9C8));

    /// <summary>A word in a <see cref="TabTrough"/>.</summary>
    public static PillTab InPanel(int type, string text) => new(type, text);

    /// <summary>The tabs of a group in their trough: <c>Tabs.Trough(pages)</c>.</summary>
    public static TabTrough Trough(TabGroup pages, Tone? tone = null)
    {
        foreach (var tab in pages.Tabs.OfType<PillTab>()) tab.Tone = tone ?? Tone.Sea;
        return new TabTrough { pages.Tabs };
    }

    /// <summary>At a window's right edge, for its pages. The chosen one reaches further out.</summary>
    public static UITab Right(int type, string icon, string text, Tone? tone = null)
    {
        tone ??= Tone.Sea;
        var tab = Flag(new UITab(type).Sized(RightWidth, 124), new Rounded(0, 28, 28, 0), outwards: 12, tone);
        var lit = tab.ActiveStateChanger;
        tab.Add(new Column(2, Align.Center)
        {
            new Picture(icon) { Tint = tone.Chosen.To }.Sized(54, 54).When(UIStateChanger.OnState, color: Colors.White, of: lit),
            new Label(Texts.RoundButtonLabel, text) { Color = tone.Dark, Fit = TextFit.Shrink }.When(UIStateChanger.OnState, color: Colors.White, of: lit),
        }.Padded(new(3, 0, 3, 6)).Spreading(Spread.Center).Fill());
        return tab;
    }

    /// <summary>At a window's left edge, for lists. Long words make it wider.</summary>
    /// <param name="icon">A thing in its own colours.</param>
    public static UITab Left(int type, string icon, string text)
    {
        var tab = Flag(new LeftTab(type) { MinWidth = 164, Height = 96 }, new Rounded(28, 0, 0, 28), outwards: -12, Tone.Sea);
        tab.Add(new Row(12)
        {
            new Picture(icon).Sized(46, 46),
            new Label(Texts.SideTab, text).Growing().When(UIStateChanger.OnState, color: Colors.White, of: tab.ActiveStateChanger),
        }.Padded(new(20, 0, 12, 0)).Fill());
        return tab;
    }

    /// <summary>On a panel's upper edge.</summary>
    /// <param name="icon">A thing in its own colours; empty for none.</param>
    public static TopTab Top(int type, string icon, string text) => new(type, icon, text);

    /// <summary>The <see cref="Top"/> tabs of a group side by side, for whatever isn't a panel: place its foot on the edge.</summary>
    public static Row Above(TabGroup pages) => new(12, Align.End) { pages.Tabs };

    /// <summary>Its dot stands at the corner that looks away from the window.</summary>
    sealed class LeftTab(int type) : UITab(type)
    {
        protected override NotificationDot NewDot() => new NotificationDot().At(-8, -8);
    }

    static UITab Flag(UITab tab, Form form, float outwards, Tone tone)
    {
        var wider = new Padding(Math.Min(0, outwards), 0, -Math.Max(0, outwards), 0);
        tab.Add(new Shape(new ShapeStyle(form, paper) { Edge = new(Colors.PanelEdge, 6), Outline = new(Colors.White, 3) }).Fill());
        tab.Add(new Shape(new ShapeStyle(form, tone.Chosen) { Edge = new(tone.Dark, 6), TopLine = new(Colors.White.WithAlpha(89), 4) })
            .Fill(wider).When(UIStateChanger.OnState, alpha: 1, of: tab.ActiveStateChanger));
        return tab;
    }
}
