using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Lets all cores draw onto the same pixels, each into rows of its own.</summary>
static class Bands
{
    /// <summary>Waking another thread for fewer costs more than it saves.</summary>
    const int PixelsOfBand = 150_000;

    /// <param name="area">Nothing outside is drawn.</param>
    /// <param name="pixels">About how many of it will be.</param>
    /// <param name="draw">Runs once for each band, side by side.</param>
    public static void Draw(SKPixmap target, SKRectI area, long pixels, Action<SKCanvas> draw)
    {
        // More than there are cores, since some bands are far busier than others.
        var bands = (int)Math.Clamp(pixels / PixelsOfBand, 1, 2 * Environment.ProcessorCount);
        SideBySide.For(bands, band =>
        {
            using var surface = SKSurface.Create(target);
            surface.Canvas.ClipRect(new SKRect(area.Left, Border(band), area.Right, Border(band + 1)));
            draw(surface.Canvas);
        });

        int Border(int band) => area.Top + area.Height * band / bands;
    }
}
