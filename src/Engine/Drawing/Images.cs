using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Painting into images and drawing them again at their place.</summary>
public static class Images
{
    /// <summary>A surface in the processor's memory, in the byte order that it draws fastest.</summary>
    public static SKSurface NewSurface(int width, int height) =>
        SKSurface.Create(new SKImageInfo(Math.Max(width, 1), Math.Max(height, 1), SKImageInfo.PlatformColorType, SKAlphaType.Premul));

    /// <summary>A surface in that GPU's memory; without one, in the processor's. The game's thread must dispose it, and all its images.</summary>
    public static SKSurface NewSurface(int width, int height, GRRecordingContext? gpu) => gpu is not null
        ? SKSurface.Create(gpu, true, new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul))
        : NewSurface(width, height);

    /// <summary>Paints an area of canvas units into a new image.</summary>
    public static SKImage Paint(SKRect area, float density, Action<SKCanvas> paint) => Painting.Of(area, density, paint).Take();

    /// <summary>Paints a new image of so many pixels. For large ones this is far quicker than a new surface.</summary>
    /// <inheritdoc cref="Painting(int, int, Action{SKCanvas}, bool, bool)"/>
    public static SKImage Paint(SKSizeI size, Action<SKCanvas> paint, bool isOpaque = false, bool inBands = false) =>
        new Painting(size.Width, size.Height, paint, isOpaque, inBands).Take();

    /// <summary>Paints a new image in the GPU's memory.</summary>
    public static SKImage Paint(SKSizeI size, Action<SKCanvas> paint, GRRecordingContext gpu)
    {
        using var surface = NewSurface(size.Width, size.Height, gpu);
        paint(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>Draws an image at a place of the surface itself, pixel for pixel: a plain copy, which is many times faster than anything else.</summary>
    /// <param name="sampling">For a place between two pixels.</param>
    public static void Copy(SKCanvas canvas, SKImage image, float left, float top, SKPaint paint, SKSamplingOptions sampling = default)
    {
        var place = canvas.TotalMatrix;
        canvas.ResetMatrix();
        canvas.DrawImage(image, left, top, sampling, paint);
        canvas.SetMatrix(place);
    }

    /// <summary>
    /// Draws an image with so many pixels a unit. Unless it is turned or scaled it lands on whole pixels: sharp, and a
    /// plain copy.
    /// </summary>
    /// <param name="quick">Scaled without smoothing, ten times as fast: for what changes its size in each frame.</param>
    public static void Draw(SKCanvas canvas, SKImage image, float x, float y, float density, SKPaint paint, bool quick = false)
    {
        var place = canvas.TotalMatrix;
        if (place.SkewX == 0 && place.SkewY == 0 && MathF.Abs(place.ScaleX - density) < 1e-4f && MathF.Abs(place.ScaleY - density) < 1e-4f)
        {
            Copy(canvas, image, MathF.Round(x * density + place.TransX), MathF.Round(y * density + place.TransY), paint);
            return;
        }
        paint.IsAntialias = IsTurned(place);
        canvas.DrawImage(image, SKRect.Create(x, y, image.Width / density, image.Height / density), quick ? Sampling.Exact : Sampling.Linear, paint);
        paint.IsAntialias = false;
    }

    /// <summary>The borders of what is turned or slanted need smoothing; upright ones are faster and sharper without.</summary>
    public static bool IsTurned(in SKMatrix place) => place.SkewX != 0 || place.SkewY != 0;

    /// <summary>A copy without colour, for what is locked. A colour filter in each frame would cost many times more.</summary>
    /// <param name="brightness">1 keeps the picture's own.</param>
    public static SKImage Grey(SKImage image, float brightness)
    {
        var (r, g, b) = (0.2126f * brightness, 0.7152f * brightness, 0.0722f * brightness);
        using var surface = NewSurface(image.Width, image.Height);
        using var filter = SKColorFilter.CreateColorMatrix([r, g, b, 0, 0, r, g, b, 0, 0, r, g, b, 0, 0, 0, 0, 0, 1, 0]);
        using var paint = new SKPaint { ColorFilter = filter };
        surface.Canvas.DrawImage(image, 0, 0, Sampling.Exact, paint);
        return surface.Snapshot();
    }
}
