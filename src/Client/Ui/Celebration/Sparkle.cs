namespace Velmorin.Client.Ui;

/// <summary>A small star of light with four points.</summary>
public sealed class Sparkle : Shape
{
    public Sparkle(float left, float top, float size, SKColor? color = null) : base(new(new Star(4, 0.25f), color ?? Colors.Hex(0xFFF0C4))) =>
        this.At(left, top, size, size);
}
