using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Blurred copies of pictures. Each pass halves the picture, then doubles it again, so the softness grows twofold with
/// every pass while the work hardly does.
/// </summary>
public static class Blur
{
    public const int DefaultSize = 512;
    public const int DefaultPasses = 3;

    /// <summary>The size of a copy whose longest side is at most that long; pictures are never enlarged.</summary>
    public static SKSizeI CopySize(int width, int height, int longestSide = DefaultSize)
    {
        var scale = Math.Min(Math.Max(longestSide, 1) / (double)Math.Max(width, height), 1);
        return new SKSizeI(Side(width), Side(height));

        int Side(int length) => Math.Max((int)Math.Round(scale * length, MidpointRounding.ToEven), 1);
    }

    /// <summary>Makes a blurred copy. It belongs to the caller.</summary>
    /// <param name="passes">0 gives a plain, smaller copy.</param>
    public static SKImage Copy(SKImage source, int passes = DefaultPasses, int longestSide = DefaultSize)
    {
        var size = CopySize(source.Width, source.Height, longestSide);
        return Copy(source, new SKRect(0, 0, source.Width, source.Height), size, passes);
    }

    /// <summary>Blurs a part of a picture into a copy of a given size.</summary>
    /// <param name="gpu">Where the picture lies in its memory, the copy does too.</param>
    public static SKImage Copy(SKImage source, SKRect part, SKSizeI size, int passes, GRRecordingContext? gpu = null)
    {
        var current = Resize(source, part, size.Width, size.Height, Sampling.Smooth, gpu);
        var (width, height) = (size.Width, size.Height);
        for (var i = 0; i < passes; i++) Next((width + 1) / 2, (height + 1) / 2);
        for (var i = 0; i < passes; i++) Next(width * 2, height * 2);
        if (width != size.Width || height != size.Height) Next(size.Width, size.Height);
        return current;

        void Next(int newWidth, int newHeight)
        {
            var old = current;
            // The cubic curve has no corners where two pixels meet, so no squares show after several doublings.
            var sampling = newWidth > width ? new SKSamplingOptions(new SKCubicResampler(1, 0)) : Sampling.Linear;
            current = Resize(old, new SKRect(0, 0, width, height), newWidth, newHeight, sampling, gpu);
            old.Dispose();
            (width, height) = (newWidth, newHeight);
        }
    }

    static SKImage Resize(SKImage image, SKRect part, int width, int height, SKSamplingOptions sampling, GRRecordingContext? gpu)
    {
        using var surface = Images.NewSurface(width, height, gpu);
        using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
        surface.Canvas.DrawImage(image, part, new SKRect(0, 0, width, height), sampling, paint);
        return surface.Snapshot();
    }
}
