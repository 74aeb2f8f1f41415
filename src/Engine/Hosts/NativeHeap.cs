using System.Runtime.InteropServices;

namespace Velmorin.Engine;

/// <summary>
/// Where pictures live. Left alone, glibc soon takes even a screenful from its heaps, and keeps the holes that it leaves. So it is told to
/// fetch each large block from the system and give it back at once; the room of small ones goes back now and then.
/// Fresh memory is slow at its first touch: what needs a large surface in every frame should keep one.
/// </summary>
public static class NativeHeap
{
    const int TrimThreshold = -1, TopPad = -2, MmapThreshold = -3, ArenaMax = -8;

    static bool isPrepared;

    /// <summary>Comes before other threads start: each would get a heap of its own, with free room that no other can use.</summary>
    public static void Prepare()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            mallopt(ArenaMax, 1);
            // Above the plane that the decoder of a clip fetches for each frame.
            mallopt(MmapThreshold, 768 << 10);
            // Trimming does not reach the free end of a worker's heap; only these two do.
            mallopt(TrimThreshold, 2 << 20);
            mallopt(TopPad, 512 << 10);
            // Here first, where a C library without it is caught.
            malloc_trim(0);
            isPrepared = true;
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, which has no such switches.
        }
    }

    /// <summary>Gives free room back. That takes 10 ms, and whoever needs memory meanwhile has to wait.</summary>
    public static void Trim()
    {
        if (isPrepared) malloc_trim(0);
    }

    [DllImport("libc")]
    static extern int mallopt(int param, int value);

    [DllImport("libc")]
    static extern int malloc_trim(nuint pad);
}
