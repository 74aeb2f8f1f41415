using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Draws an upright picture without a GPU. Scaling, tinting and drawing between pixels then cost far more than copying, so it is drawn
/// from a copy that has its size and colour.
/// </summary>
static class FittedPicture
{
    /// <summary>Pixels of the largest picture that gets copies for quarters of a pixel.</summary>
    const int LargestShifted = 128 * 128;

    /// <summary>A picture that is enlarged so many times is only a blur, in which blocks of <see cref="CoarseBlock"/> pixels don't show.</summary>
    const int CoarseFrom = 8, CoarseBlock = 4;

    /// <returns>False when it isn't upright, or when there is no copy yet.</returns>
    public static bool Draw(Canvas canvas, Sprite sprite, SKRect area, SKColor tint, SKPaint paint)
    {
        if (canvas.Skia.TotalMatrix is not { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 } matrix) return false;
        var target = matrix.MapRect(area);
        var size = new SKSizeI((int)MathF.Round(target.Width), (int)MathF.Round(target.Height));
        if (size.Width <= 0 || size.Height <= 0) return true;
        if (size.Width >= CoarseFrom * sprite.Image.Width && size.Height >= CoarseFrom * sprite.Image.Height)
            return DrawCoarse(canvas, sprite, area, size, tint, paint);
        if (canvas.IsRehearsal || canvas.Movement == Movement.Growing) return DrawGrowing(canvas, sprite, area, tint, paint);
        return canvas.Movement == Movement.Drifting
            ? DrawDrifting(canvas, sprite, target.Location, size, tint, paint)
            : DrawCopy(canvas, sprite.Fitted(canvas, size.Width, size.Height, tint), MathF.Round(target.Left), MathF.Round(target.Top), Sampling.Exact, paint);
    }

    /// <summary>It would be seen to jump from one whole pixel to the next. So a small one has copies for quarters of a pixel; a large one is drawn where it is.</summary>
    static bool DrawDrifting(Canvas canvas, Sprite sprite, SKPoint corner, SKSizeI size, SKColor tint, SKPaint paint)
    {
        if (size.Width * size.Height > LargestShifted)
            return DrawCopy(canvas, sprite.Fitted(canvas, size.Width, size.Height, tint), corner.X, corner.Y, Sampling.Linear, paint);
        var (x, y) = ((int)MathF.Round(corner.X * 4), (int)MathF.Round(corner.Y * 4));
        return DrawCopy(canvas, sprite.Fitted(canvas, size.Width, size.Height, tint, (x & 3, y & 3)), x >> 2, y >> 2, Sampling.Exact, paint);
    }

    /// <summary>A copy for each size would only cost. Near its own size, as in a window that pops up, it is drawn from the one that it will rest with: the original may be far larger.</summary>
    static bool DrawGrowing(Canvas canvas, Sprite sprite, SKRect area, SKColor tint, SKPaint paint)
    {
        var scale = canvas.Skia.TotalMatrix.ScaleX / canvas.PixelScale;
        if (scale is < 0.5f or > 1.1f && !canvas.IsRehearsal) return false;
        var size = new SKSizeI((int)MathF.Round(area.Width * canvas.PixelScale), (int)MathF.Round(area.Height * canvas.PixelScale));
        // Where it isn't scaled, its own size changes: that is no size to rest with.
        if (sprite.Fitted(canvas, size.Width, size.Height, tint, make: canvas.IsRehearsal || scale != 1) is not { } atRest) return false;
        canvas.Skia.DrawImage(atRest, area, Sampling.Linear, paint);
        return true;
    }

    /// <summary>For the small copy that stands in for a few frames. A smooth copy of it in the size of the screen would cost two frames.</summary>
    static bool DrawCoarse(Canvas canvas, Sprite sprite, SKRect area, SKSizeI size, SKColor tint, SKPaint paint)
    {
        var coarse = sprite.Fitted(canvas, size.Width / CoarseBlock, size.Height / CoarseBlock, tint);
        canvas.Skia.DrawImage(coarse ?? sprite.Image, area, Sampling.Exact, paint);
        return true;
    }

    static bool DrawCopy(Canvas canvas, SKImage? copy, float left, float top, SKSamplingOptions sampling, SKPaint paint)
    {
        if (copy is null) return false;
        Images.Copy(canvas.Skia, copy, left, top, paint, sampling);
        return true;
    }
}
