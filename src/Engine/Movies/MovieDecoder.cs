using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Decodes a clip frame by frame. Each frame builds on the one before, so going back begins anew. One thread at a time.</summary>
public sealed class MovieDecoder : IDisposable
{
    /// <summary>Changes are found in squares of so many pixels.</summary>
    const int Tile = 16;

    /// <summary>A pixel's alpha is its highest byte.</summary>
    const uint LeastSeen = 1 << 24, Opaque = 255u << 24;

    readonly MovieClip clip;
    readonly SKBitmap whole, patch;
    readonly Stack<SKBitmap> spare = [];
    ChangedAreas changed = new();
    int last = -1;
    bool isDisposed;

    internal MovieDecoder(MovieClip clip)
    {
        this.clip = clip;
        whole = new SKBitmap(new SKImageInfo(clip.Width, clip.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        patch = new SKBitmap(whole.Info.WithAlphaType(SKAlphaType.Unpremul));
    }

    /// <param name="Picture">It belongs to whoever asked for it.</param>
    /// <param name="Changed">The pixels in which it may differ from the frame <paramref name="Since"/>.</param>
    public sealed record Decoded(int Index, SKImage Picture, int Since, SKRectI[] Changed);

    public Decoded Frame(int index)
    {
        var since = last;
        changed = new();
        if (index < last) last = -1;
        for (; last < index; last++)
        {
            if (last < 0) Wipe(whole.Info.Rect);
            else if (clip.Parts[last].IsWipedAfter) Wipe(clip.Parts[last].Area);
            LayOn(last + 1);
        }
        return new(index, Copy(), since, changed.ToArray());
    }

    /// <summary>Into the memory of a picture that is gone: to fetch new memory from the system costs more than the decoding.</summary>
    SKImage Copy()
    {
        SKBitmap copy;
        lock (spare) copy = spare.Count > 0 ? spare.Pop() : new SKBitmap(whole.Info);
        whole.GetPixelSpan().CopyTo(copy.GetPixelSpan());
        using var pixels = copy.PeekPixels();
        return SKImage.FromPixels(pixels, (_, _) =>
        {
            lock (spare)
            {
                if (isDisposed) copy.Dispose();
                else spare.Push(copy);
            }
        });
    }

    void Wipe(SKRectI area)
    {
        whole.Erase(SKColors.Empty, area);
        changed.Add(area);
    }

    void LayOn(int index)
    {
        var (frame, area) = (clip.Parts[index], clip.Parts[index].Area);
        using var data = SKData.CreateCopy(frame.Picture);
        using var codec = whole.Info.Rect.Contains(area) ? SKCodec.Create(data) : null;
        var result = frame.Blends
            ? codec?.GetPixels(patch.Info.WithSize(area.Size), patch.GetPixels())
            : codec?.GetPixels(whole.Info.WithSize(area.Size), whole.GetAddress(area.Left, area.Top), whole.RowBytes, SKCodecOptions.Default);
        if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) throw new InvalidDataException($"Frame {index} cannot be decoded: {result}.");

        if (frame.Blends) NotClear(area.Size).ForEach(part => Blend(part, area));
        else changed.Add(area);
    }

    /// <summary>Lays this part of the patch, which belongs in that area, over the picture.</summary>
    void Blend(SKRectI part, SKRectI area)
    {
        var from = MemoryMarshal.Cast<byte, uint>(patch.GetPixelSpan());
        var to = MemoryMarshal.Cast<byte, uint>(whole.GetPixelSpan());
        for (var y = part.Top; y < part.Bottom; y++)
        {
            var above = from.Slice(y * area.Width + part.Left, part.Width);
            var below = to.Slice((area.Top + y) * clip.Width + area.Left + part.Left, part.Width);
            for (var x = 0; x < above.Length; x++)
                if (above[x] >= LeastSeen) below[x] = above[x] >= Opaque ? above[x] : Mixed(above[x], below[x]);
        }
        part.Offset(area.Location);
        changed.Add(part);
    }

    static uint Mixed(uint above, uint below)
    {
        var (alpha, mixed) = (above >> 24, 0u);
        for (var shift = 0; shift < 32; shift += 8)
            mixed |= ((((above | Opaque) >> shift) & 255) * alpha + ((below >> shift) & 255) * (255 - alpha) + 127) / 255 << shift;
        return mixed;
    }

    /// <summary>The runs of tiles in which the patch has anything to show.</summary>
    List<SKRectI> NotClear(SKSizeI size)
    {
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
        lock (spare)
        {
            isDisposed = true;
            while (spare.Count > 0) spare.Pop().Dispose();
        }
        whole.Dispose();
        patch.Dispose();
    }
}
