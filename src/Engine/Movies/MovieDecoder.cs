using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Decodes a clip frame by frame. Each frame builds on the one before, so going back begins anew. One thread at a time.</summary>
public sealed class MovieDecoder : IDisposable
{
    /// <summary>Changes are found in squares of so many pixels.</summary>
    const int Tile = 16;

    readonly MovieClip clip;
    readonly SKBitmap whole, patch;
    readonly SKCanvas canvas;
    readonly SKPaint paint = new();
    readonly Damage changed = new();
    int last = -1;

    internal MovieDecoder(MovieClip clip)
    {
        this.clip = clip;
        whole = new SKBitmap(new SKImageInfo(clip.Width, clip.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        patch = new SKBitmap(whole.Info.WithAlphaType(SKAlphaType.Unpremul));
        canvas = new SKCanvas(whole);
    }

    /// <param name="Picture">It belongs to whoever asked for it.</param>
    /// <param name="Changed">The pixels in which it may differ from the frame <paramref name="Since"/>.</param>
    public sealed record Decoded(int Index, SKImage Picture, int Since, SKRectI[] Changed);

    public Decoded Frame(int index)
    {
        var since = last;
        changed.Clear();
        if (index < last) last = -1;
        for (; last < index; last++)
        {
            if (last < 0) Wipe(whole.Info.Rect);
            else if (clip.Parts[last].IsWipedAfter) Wipe(clip.Parts[last].Area);
            LayOn(last + 1);
        }
        using var pixels = whole.PeekPixels();
        return new(index, SKImage.FromPixelCopy(pixels), since, [.. changed.Areas]);
    }

    void Wipe(SKRectI area)
    {
        whole.Erase(SKColors.Empty, area);
        changed.Add(area);
    }

    void LayOn(int index)
    {
        var frame = clip.Parts[index];
        var info = patch.Info.WithSize(frame.Area.Size);
        using var data = SKData.CreateCopy(frame.Picture);
        using var codec = whole.Info.Rect.Contains(frame.Area) ? SKCodec.Create(data) : null;
        var result = codec?.GetPixels(info, patch.GetPixels()) ?? SKCodecResult.InvalidInput;
        if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) throw new InvalidDataException($"Frame {index} cannot be decoded: {result}.");

        using var picture = SKImage.FromPixels(info, patch.GetPixels());
        paint.BlendMode = frame.Blends ? SKBlendMode.SrcOver : SKBlendMode.Src;
        foreach (var part in frame.Blends ? NotClear(info.Size) : [info.Rect])
        {
            var target = SKRectI.Create(frame.Area.Left + part.Left, frame.Area.Top + part.Top, part.Width, part.Height);
            canvas.DrawImage(picture, part, target, Sampling.Exact, paint);
            changed.Add(target);
        }
    }

    /// <summary>The runs of tiles in which the patch has anything to show.</summary>
    List<SKRectI> NotClear(SKSizeI size)
    {
        const uint LeastSeen = 1 << 24;
        var pixels = MemoryMarshal.Cast<byte, uint>(patch.GetPixelSpan());
        var runs = new List<SKRectI>();
        Span<bool> shows = stackalloc bool[(size.Width + Tile - 1) / Tile];
        for (var top = 0; top < size.Height; top += Tile)
        {
            var bottom = Math.Min(top + Tile, size.Height);
            shows.Clear();
            for (var y = top; y < bottom; y++)
            {
                var row = pixels.Slice(y * size.Width, size.Width);
                for (var x = 0; x < row.Length && row[x..].IndexOfAnyInRange(LeastSeen, uint.MaxValue) is >= 0 and var clear;)
                {
                    var tile = (x + clear) / Tile;
                    shows[tile] = true;
                    x = (tile + 1) * Tile;
                }
            }
            for (var tile = 0; tile < shows.Length; tile++)
            {
                if (!shows[tile]) continue;
                var first = tile;
                while (tile < shows.Length && shows[tile]) tile++;
                runs.Add(new(first * Tile, top, Math.Min(tile * Tile, size.Width), bottom));
            }
        }
        return runs;
    }

    public void Dispose()
    {
        canvas.Dispose();
        paint.Dispose();
        whole.Dispose();
        patch.Dispose();
    }
}
