using SkiaSharp;
using Velmorin.Engine;

namespace Velmorin.ContentTool;

/// <summary>Makes a moving picture out of single ones, which are taken in the order of their names.</summary>
static class ClipCommand
{
    const int Quality = 75;

    public static void Run(ContentFolder content, string name, int framesASecond, string folder)
    {
        var pictures = Directory.GetFiles(folder, "*.png").Order(StringComparer.Ordinal).Select(SKBitmap.Decode).ToArray();
        if (pictures.Length == 0) throw new ArgumentException($"There are no PNG files in {folder}.");
        Write(content, name, framesASecond, pictures);
    }

    /// <summary>The pictures are disposed afterwards.</summary>
    /// <param name="quality">Soft light on a dark ground needs more, or it falls into blocks.</param>
    public static void Write(ContentFolder content, string name, int framesASecond, SKBitmap[] pictures, int quality = Quality)
    {
        var frames = pictures.Select(picture => new SKWebpEncoderFrame(picture, TimeSpan.FromSeconds(1.0 / framesASecond))).ToArray();
        var target = Path.Combine(content.PathOf("movies"), name + ".webp");
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        using (var file = File.Create(target))
            if (!SKWebpEncoder.EncodeAnimated(file, frames, new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, quality)))
                throw new InvalidOperationException($"{target} could not be written: all frames must have the same size.");
        foreach (var picture in pictures) picture.Dispose();
        Console.WriteLine($"{new FileInfo(target).Length / 1024,5} KB  {name}");
    }
}
