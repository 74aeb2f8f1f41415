using SkiaSharp;
using Velmorin.Engine;

namespace Velmorin.ContentTool;

/// <summary>
/// Drawings take up to a second to draw, so they ship as WebP. Icons have no size of their own and are drawn at the largest
/// one they are shown at; "name@2x.svg" is drawn at twice its size. Each top-level group with an id also becomes a picture
/// of its own, "name_group", so that it can move. Full-screen pictures get a tiny copy, "name_lowres", to show while they load.
/// </summary>
static class PicturesCommand
{
    const int Quality = 88;
    const int IconSize = 256;
    const int FullScreen = 1920;
    const int PreviewSize = 96;

    /// <summary>A picture that lets through no more than this share is meant to be opaque.</summary>
    const double MostSeams = 0.001;

    public static void Run(ContentFolder content, string[] names)
    {
        var drawings = content.PathOf("drawings");
        var icons = Path.Combine(drawings, "icons");
        var chosen = Directory.EnumerateFiles(drawings, "*.svg", SearchOption.AllDirectories)
            .Where(file => names.Length == 0 || names.Any(Path.GetRelativePath(drawings, file).Contains));
        Parallel.ForEach(chosen, new ParallelOptions { MaxDegreeOfParallelism = 4 }, file =>
        {
            var svg = File.ReadAllText(file);
            var target = Path.Combine(content.PathOf("pictures"), Path.ChangeExtension(Path.GetRelativePath(drawings, file), null));
            if (file.StartsWith(icons, StringComparison.Ordinal))
            {
                // Small and flat: without loss they stay sharp and hardly grow.
                Write(Drawing.RenderToFit(svg, IconSize), target, SKWebpEncoderCompression.Lossless);
                return;
            }
            var scale = target.EndsWith("@2x", StringComparison.Ordinal) ? 2 : 1;
            var whole = Drawing.Render(svg, scale);
            if (whole.Width >= FullScreen) Write(Drawing.RenderToFit(svg, PreviewSize), target + "_lowres");
            Write(whole.Width >= FullScreen ? WithoutSeams(whole) : whole, target);
            foreach (var layer in Drawing.Layers(svg)) Write(Drawing.Render(svg, scale, layer), $"{target}_{layer}");
        });
    }

    /// <summary>
    /// Where two forms of a scene meet, a few pixels come out not quite opaque. Then the whole picture would count as clear,
    /// and all that lies behind it would still be drawn.
    /// </summary>
    static SKImage WithoutSeams(SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        var (bytes, missing) = (0, 0L);
        foreach (var value in pixels.GetPixelSpan())
        {
            if (bytes++ % 4 == 3) missing += byte.MaxValue - value;
        }
        if (missing > MostSeams * byte.MaxValue * picture.Width * picture.Height) return picture;
        using var original = picture;
        return Images.Paint(picture.Info.Rect, 1, canvas =>
        {
            canvas.Clear(SKColors.Gray);
            canvas.DrawImage(original, 0, 0, Sampling.Exact);
        });
    }

    static void Write(SKImage picture, string target, SKWebpEncoderCompression compression = SKWebpEncoderCompression.Lossy)
    {
        using (picture)
        {
            using var pixels = picture.PeekPixels();
            using var data = pixels.Encode(new SKWebpEncoderOptions(compression, Quality))
                ?? throw new InvalidOperationException($"{target} could not be written.");
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            using var file = File.Create(target + ".webp");
            data.SaveTo(file);
            Console.WriteLine($"{data.Size / 1024,5} KB  {Path.GetFileName(target)}");
        }
    }
}
