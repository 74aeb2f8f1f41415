using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>A decoration inside a shape. Ornaments compare by value, as forms do.</summary>
public abstract record Ornament
{
    public abstract void Paint(SKCanvas canvas, SKRect area, SKPaint paint);
}

/// <summary>Rays from the middle to beyond the corners, as wide as the gaps between them.</summary>
public sealed record Rays(int Count, SKColor Color) : Ornament
{
    public override void Paint(SKCanvas canvas, SKRect area, SKPaint paint)
    {
        using var builder = new SKPathBuilder();
        var center = new SKPoint(area.MidX, area.MidY);
        var length = area.Width + area.Height;
        for (var i = 0; i < Count; i++)
        {
            builder.MoveTo(center);
            builder.LineTo(Point(i * 2));
            builder.LineTo(Point(i * 2 + 1));
            builder.Close();
        }
        using var path = builder.Detach();
        paint.Color = Color;
        canvas.DrawPath(path, paint);

        SKPoint Point(int step)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * step / Count);
            return new SKPoint(center.X + sin * length, center.Y - cos * length);
        }
    }
}

/// <summary>Rays with three small stars in the corners: the sign of the highest rarities.</summary>
public sealed record StarRays(int Count, SKColor Color, SKColor StarColor) : Ornament
{
    static readonly Star star = new();

    // Middle and size as shares of the width and height.
    static readonly (float X, float Y, float Size)[] places = [(0.14f, 0.14f, 0.13f), (0.84f, 0.22f, 0.09f), (0.88f, 0.68f, 0.11f)];

    public override void Paint(SKCanvas canvas, SKRect area, SKPaint paint)
    {
        new Rays(Count, Color).Paint(canvas, area, paint);
        paint.Color = StarColor;
        foreach (var (x, y, share) in places)
        {
            var size = share * area.Width;
            using var path = star.Path(SKRect.Create(area.Left + x * area.Width - size / 2, area.Top + y * area.Height - size / 2, size, size));
            canvas.DrawPath(path, paint);
        }
    }
}

/// <summary>The scallops of a market stall's awning, in two colours by turns, with their shadow below.</summary>
public sealed record Awning(SKColor First, SKColor Second, SKColor ShadowColor, float Width = 48, float Straight = 13, float Round = 17, float Drop = 6) : Ornament
{
    /// <summary>Everything that it paints, from the upper edge down.</summary>
    public float Height => Straight + Round + Drop;

    public override void Paint(SKCanvas canvas, SKRect area, SKPaint paint)
    {
        var count = Math.Max(1, (int)MathF.Round(area.Width / Width));
        var width = area.Width / count;
        for (var pass = 0; pass < 3; pass++)
        {
            using var builder = new SKPathBuilder();
            for (var i = 0; i < count; i++)
            {
                if (pass > 0 && i % 2 != pass - 1) continue;
                var (left, top) = (area.Left + i * width, area.Top + (pass == 0 ? Drop : 0));
                builder.AddRect(new SKRect(left, top, left + width, top + Straight));
                builder.AddArc(new SKRect(left, top + Straight - Round, left + width, top + Straight + Round), 0, 180);
                builder.Close();
            }
            using var path = builder.Detach();
            paint.Color = pass switch { 0 => ShadowColor, 1 => First, _ => Second };
            canvas.DrawPath(path, paint);
        }
    }
}
