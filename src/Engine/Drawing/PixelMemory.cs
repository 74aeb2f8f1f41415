using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Memory for images. The system hands it out page by page at the first touch, which for a screenful can take longer than painting
/// it; in pages of 2 MB it takes a thirtieth of that. Linux gives those to whoever asks.
/// </summary>
static unsafe class PixelMemory
{
    const long LargePage = 2 << 20;

    /// <summary>So much of a last large page may stay unused.</summary>
    const long MostWaste = LargePage / 3;

    const int AdviseLargePages = 14;

    /// <summary>An image that owns its pixels, and where to write them before it is drawn. They hold anything until then.</summary>
    public static (SKImage Image, nint Pixels) NewImage(SKImageInfo info)
    {
        using var memory = Allocate(info.BytesSize64);
        return (SKImage.FromPixels(info, memory, info.RowBytes), memory.Data);
    }

    static SKData Allocate(long bytes)
    {
        var inLargePages = (bytes + MostWaste) / LargePage * LargePage;
        if (inLargePages == 0 || !OperatingSystem.IsLinux()) return SKData.Create(bytes);
        var start = (nint)NativeMemory.AlignedAlloc((nuint)Math.Max(bytes, inLargePages), (nuint)LargePage);
        _ = madvise(start, (nuint)inLargePages, AdviseLargePages);
        return SKData.Create(start, (int)bytes, static (address, _) => NativeMemory.AlignedFree((void*)address));
    }

    [DllImport("libc")]
    static extern int madvise(nint start, nuint length, int advice);
}
