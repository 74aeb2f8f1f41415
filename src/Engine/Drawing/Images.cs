using SkiaSharp;

namespace Velmorin.Engine.Drawing;

/// <summary>Painting into images and drawing them again at their place.</summary>
public static class Images
{
    /// <summary>A surface in the processor's memory, in the byte order that it draws fastest.</summary>
    public static SKSurface NewSurface(int width, int height) =>
        SKSurface.Create(new SKImageInfo(Math.Max(width, 1), Math.Max(height, 1), SKImageInfo.PlatformColorType, SKAlphaType.Premul));

    /// <summary>Paints an area of canvas units into a new image.</summary>
    public static SKImage Paint(SKRect area, float density, Action<SKCanvas> paint)
    {
        using var surface = NewSurface((int)MathF.Ceiling(area.Width * density), (int)MathF.Ceiling(area.Height * density));
        surface.Canvas.Scale(density);
        surface.Canvas.Translate(-area.Left, -area.Top);
        paint(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>
    /// Draws an image with so many pixels a unit. Unless it is turned or scaled it lands on whole pixels: sharp, and a
    /// plain copy, which is many times faster.
    /// </summary>
    public static void Draw(SKCanvas canvas, SKImage image, float x, float y, float density, SKPaint paint)
    {
        var place = canvas.TotalMatrix;
        var atRest = place.SkewX == 0 && place.SkewY == 0 && MathF.Abs(place.ScaleX - density) < 1e-4f && MathF.Abs(place.ScaleY - density) < 1e-4f;
        if (atRest)
        {
            x = (MathF.Round(x * place.ScaleX + place.TransX) - place.TransX) / place.ScaleX;
            y = (MathF.Round(y * place.ScaleY + place.TransY) - place.TransY) / place.ScaleY;
        }
        canvas.DrawImage(image, SKRect.Create(x, y, image.Width / density, image.Height / density), atRest ? Sampling.Exact : Sampling.Linear, paint);
    }
}
