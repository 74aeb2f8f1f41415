namespace Velmorin.Client.Ui;

/// <summary>How things for sale are put on show.</summary>
public static class Wares
{
    /// <summary>Between a card's edge and its lit field.</summary>
    public const float Frame = 10;

    /// <summary>Seconds between two cards that come one after the other.</summary>
    public const double Interval = 0.06;

    public static readonly ShapeStyle Card = Shapes.Window with { Shadow = new(Colors.Shade(0.3f), 20, 12) };

    public static readonly ButtonSize WideButton = ButtonSize.Normal with { Padding = 18 };

    static readonly Rays rays = new(16, Colors.White.WithAlpha(30));

    /// <summary>The card of an <see cref="ArchField"/>.</summary>
    public static ShapeStyle Arch(float width) => Card with { Form = new Rounded(width / 2, width / 2, 30, 30) };

    /// <summary>Like a <see cref="Showcase"/>, but painted once: the rays of a shelf full of those would cost a whole frame as they turn.</summary>
    public static Shape Field(Tone tone, Form? form = null) => new(FieldStyle(tone, form));

    public static ShapeStyle FieldStyle(Tone tone, Form? form = null) => new(form ?? new Rounded(28), tone.Showcase) { Ornament = rays };

    /// <summary>A lit field that is round at the top, and cuts off what stands in it at its flat bottom.</summary>
    public static Node ArchField(Tone tone, float width, float height, Node content) =>
        new Node { Field(tone, Rounded.Top(width / 2)).Fill(), content }.Sized(width, height).Clipped();

    /// <summary>Up and down around its place.</summary>
    /// <param name="phase">As a share of the period, so that neighbours are not in step.</param>
    public static T Bobbing<T>(this T node, double phase = 0) where T : Node
    {
        var place = node.Position;
        // Whole units: it is drawn anew only when it has moved by one.
        return node.Moved(time => node.Position = place + new Vector2(0, MathF.Round(6 * (float)Math.Sin((time / 3.2 + phase) * Math.Tau))));
    }

    /// <summary>A row that stands in the middle while it fits, and scrolls sideways when it doesn't.</summary>
    public static ScrollView Shelf(Row row, Spread spread = Spread.Center)
    {
        var shelf = new ScrollView { Horizontal = true, Vertical = false };
        shelf.Add(row.Spreading(spread));
        return shelf;
    }
}
