namespace Velmorin.Client.Ui;

/// <summary>A few numbers side by side in a dark box: <c>new StatStrip { power, level }</c>, then <c>power.Value = "73.5K"</c>.</summary>
public sealed class StatStrip : Container
{
    static readonly SKColor line = Colors.White.WithAlpha(51);

    [Unnamed] readonly Node lines = new Node().Fill().Floating();

    public StatStrip(Tone? tone = null)
    {
        (Height, Padding) = (92, new(10, 0));
        this.On(Shapes.Box(tone ?? Tone.Sea));
        Add(lines);
    }

    protected override Vector2 MeasureContent(float maxWidth)
    {
        var cells = Placed();
        var widest = cells.Select(cell => cell.PreferredSize().X).DefaultIfEmpty().Max();
        return new(Math.Min(maxWidth, cells.Count * (widest + 30) + Padding.Across), 92);
    }

    protected override void ArrangeChildren()
    {
        var cells = Placed();
        var width = (Size.X - Padding.Across) / Math.Max(1, cells.Count);
        for (var i = 0; i < cells.Count; i++)
        {
            var own = Math.Min(width - 8, cells[i].PreferredSize().X);
            Arrange(cells[i], Padding.Left + i * width + (width - own) / 2, 0, own, Size.Y);
        }
        lines.Show(Enumerable.Range(1, Math.Max(0, cells.Count - 1)), () => new Shape(new(0, line)), (shape, i) => shape.At(Padding.Left + i * width - 1, 20, 2, Size.Y - 40));
    }
}
