namespace Velmorin.Client.Ui;

/// <summary>A soft disc of light behind something. Without a place of its own it stands in the middle.</summary>
public sealed class Glow : Shape
{
    public Glow(float size, SKColor? color = null) : base(StyleOf(color ?? Colors.Hex(0xFFE3AE, 0.7f))) => this.AtCenter(0, 0, size, size).Floating();

    public SKColor Color
    {
        set => Style = StyleOf(value);
    }

    static ShapeStyle StyleOf(SKColor color) => new(Form.Ellipse, new Fill(color, color.WithAlpha(0)) { FromCenter = true });
}
