using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>The player's own eyelids over a scene. "_DSEEyeOpenness" runs from 0, closed, to 1, open.</summary>
public class Eyelids(SKColor color) : EffectNode
{
    // The corners of the eye lie outside the picture, so that an open eye hides nothing.
    const float HalfWidth = 0.65f;
    const float HalfHeight = 1.3f;
    const int SoftSteps = 6;

    SKColor color = color;

    public SKColor Color
    {
        get => color;
        set => Look(ref color, value);
    }

    protected override void Draw(Canvas canvas)
    {
        var openness = Math.Clamp(Material.GetNumber("_DSEEyeOpenness"), 0, 1);
        if (openness >= 1) return;
        var area = new SKRect(0, 0, Size.X, Size.Y);
        if (openness <= 0)
        {
            canvas.Skia.DrawRect(area, canvas.Solid(color));
            return;
        }
        canvas.Skia.Save();
        canvas.Skia.ClipRect(area);
        using (var lids = new SKPathBuilder { FillType = SKPathFillType.EvenOdd })
        {
            lids.AddRect(SKRect.Inflate(area, Size.X, Size.Y));
            AddEye(lids, openness, 0);
            using var path = lids.Detach();
            canvas.Skia.DrawPath(path, canvas.Solid(color));
        }
        // Lashes: the edge gets lighter in a few steps, each a narrow band.
        for (var i = 0; i < SoftSteps; i++)
        {
            using var band = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
            AddEye(band, openness, i);
            AddEye(band, openness, i + 1);
            using var path = band.Detach();
            var alpha = color.Alpha * (SoftSteps - i) / (SoftSteps + 1);
            canvas.Skia.DrawPath(path, canvas.Solid(color.WithAlpha((byte)alpha)));
        }
        canvas.Skia.Restore();
    }

    void AddEye(SKPathBuilder path, float openness, int step)
    {
        var (x, y) = (Size.X / 2, Size.Y / 2);
        var (width, height) = (Size.X * HalfWidth, Math.Max(Size.Y * HalfHeight * openness - step * 7, 0));
        path.MoveTo(x - width, y);
        path.QuadTo(x, y - 2 * height, x + width, y);
        path.QuadTo(x, y + 2 * height, x - width, y);
        path.Close();
    }
}
