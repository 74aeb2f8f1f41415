using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Memory for images. The system hands it out page by page at the first touch, which for a screenful can take longer than painting
/// it; in pages of 2 MB it takes a thirtieth of that. Linux gives those to whoever asks.
/// It is also where a game grows and shrinks, so the sum tells whether memory is scarce.
/// </summary>
static unsafe class PixelMemory
{
    const long LargePage = 2 << 20, CacheLine = 64;

    /// <summary>So much of a last large page may stay unused.</summary>
    const long MostWaste = LargePage / 3;

    const int AdviseLargePages = 14;

    /// <summary>With more in images than that, none should be kept only in case that it shows again.</summary>
    const long MostForComfort = 100 << 20;

    static long inUse;

    public static bool IsScarce => Interlocked.Read(ref inUse) > MostForComfort;

    /// <summary>An image that owns its pixels, and where to write them before it is drawn. They hold anything until then.</summary>
    public static (SKImage Image, nint Pixels) NewImage(SKImageInfo info)
    {
        using var memory = Allocate(info.BytesSize64);
        return (SKImage.FromPixels(info, memory, info.RowBytes), memory.Data);
    }

    static SKData Allocate(long bytes)
    {
        var inLargePages = OperatingSystem.IsLinux() ? (bytes + MostWaste) / LargePage * LargePage : 0;
        var start = (nint)NativeMemory.AlignedAlloc((nuint)Math.Max(bytes, inLargePages), (nuint)(inLargePages > 0 ? LargePage : CacheLine));
        if (inLargePages > 0) _ = madvise(start, (nuint)inLargePages, AdviseLargePages);
        Interlocked.Add(ref inUse, bytes);
        return SKData.Create(start, (int)bytes, static (address, size) =>
        {
            NativeMemory.AlignedFree((void*)address);
            Interlocked.Add(ref inUse, -(int)size!);
        }, (int)bytes);
    }

    [DllImport("libc")]
    static extern int madvise(nint start, nuint length, int advice);
}
