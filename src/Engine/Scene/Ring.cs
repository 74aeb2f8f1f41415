using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>A circle's line, or a part of it: countdowns, timing rings, stars that fill.</summary>
public class Ring(SKColor color, float thickness) : Node
{
    SKColor color = color;
    float thickness = thickness;
    float amount = 1;

    public SKColor Color
    {
        get => color;
        set => Look(ref color, value);
    }

    public float Thickness
    {
        get => thickness;
        set => Look(ref thickness, value);
    }

    /// <summary>How much of the circle is drawn, 0 to 1, clockwise from the top.</summary>
    public float Amount
    {
        get => amount;
        set => Look(ref amount, value);
    }

    protected override void Draw(Canvas canvas)
    {
        var radius = (Math.Min(Size.X, Size.Y) - thickness) / 2;
        if (radius <= 0 || amount <= 0) return;
        var paint = canvas.Solid(color, thickness);
        var (x, y) = (Size.X / 2, Size.Y / 2);
        if (amount >= 1) canvas.Skia.DrawCircle(x, y, radius, paint);
        else canvas.Skia.DrawArc(new SKRect(x - radius, y - radius, x + radius, y + radius), -90, amount * 360, false, paint);
    }
}
