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
    const long LargePage = 2 << 20;
    const nuint CacheLine = 64;

    /// <summary>So much of a last large page may stay unused.</summary>
    const long MostWaste = LargePage / 3;

    /// <summary>From this size on each has memory of its own, which goes back at once: in the C library's heaps they would leave holes, 40 MB in an hour.</summary>
    const long LeastFromSystem = 256 << 10;

    const int ReadAndWrite = 3, PrivateAndEmpty = 0x22, AdviseLargePages = 14;

    /// <summary>With more in images than that, none should be kept only in case that it shows again.</summary>
    const long MostForComfort = 90 << 20;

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
        var (start, free) = OperatingSystem.IsLinux() && bytes >= LeastFromSystem ? FromSystem(bytes) : FromHeap(bytes);
        Interlocked.Add(ref inUse, bytes);
        return SKData.Create(start, (int)bytes, (_, _) =>
        {
            free();
            Interlocked.Add(ref inUse, -bytes);
        });
    }

    static (nint Start, Action Free) FromHeap(long bytes)
    {
        var start = (nint)NativeMemory.AlignedAlloc((nuint)bytes, CacheLine);
        return (start, () => NativeMemory.AlignedFree((void*)start));
    }

    static (nint Start, Action Free) FromSystem(long bytes)
    {
        var inLargePages = (bytes + MostWaste) / LargePage * LargePage;
        // With room to begin where a large page does. What nobody touches takes no memory.
        var length = (nuint)(inLargePages > 0 ? Math.Max(bytes, inLargePages) + LargePage : bytes);
        var room = mmap(0, length, ReadAndWrite, PrivateAndEmpty, -1, 0);
        if (room == -1) throw new OutOfMemoryException();
        var start = room;
        if (inLargePages > 0)
        {
            start = (nint)((room + LargePage - 1) / LargePage * LargePage);
            _ = madvise(start, (nuint)inLargePages, AdviseLargePages);
        }
        return (start, () => _ = munmap(room, length));
    }

    [DllImport("libc")]
    static extern nint mmap(nint start, nuint length, int protection, int flags, int file, nint offset);

    [DllImport("libc")]
    static extern int munmap(nint start, nuint length);

    [DllImport("libc")]
    static extern int madvise(nint start, nuint length, int advice);
}
