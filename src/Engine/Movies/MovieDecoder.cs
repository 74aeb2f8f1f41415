using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Decodes a clip frame by frame. Each frame builds on the one before, so going back begins anew. One thread at a time.</summary>
public sealed class MovieDecoder : IDisposable
{
    readonly SKCodec codec;
    readonly SKBitmap pixels;
    int last = -1;

    internal MovieDecoder(MovieClip clip, SKCodec codec)
    {
        this.codec = codec;
        pixels = new SKBitmap(new SKImageInfo(clip.Width, clip.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
    }

    /// <summary>The picture of a frame. It belongs to the caller.</summary>
    public SKImage Frame(int index)
    {
        if (index < last) last = -1;
        while (last < index)
        {
            var next = last + 1;
            // Without the frame before, the codec would decode everything from the start each time.
            var options = next == 0 ? new SKCodecOptions(0) : new SKCodecOptions(next, last);
            var result = codec.GetPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, options);
            if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) throw new InvalidDataException($"Frame {next} cannot be decoded: {result}.");
            last = next;
        }
        return SKImage.FromPixelCopy(pixels.PeekPixels());
    }

    public void Dispose()
    {
        codec.Dispose();
        pixels.Dispose();
    }
}
