using System.Runtime.InteropServices;

namespace Velmorin.Engine;

/// <summary>
/// Where pictures live. Left alone, glibc gives large blocks back to the system and fetches them again in every frame, which is up to
/// 5 times slower. So it is told to keep them, and gives back what is free only now and then.
/// To be made before other threads start: each would get a heap of its own, with free room that no other can use.
/// </summary>
public sealed class NativeHeap : IDisposable
{
    const int TrimThreshold = -1, TopPad = -2, MmapThreshold = -3, ArenaMax = -8;

    static readonly TimeSpan TrimEvery = TimeSpan.FromSeconds(3);

    readonly Timer? trimming;

    public NativeHeap()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            mallopt(ArenaMax, 1);
            mallopt(MmapThreshold, 32 << 20);
            // Room for one screenful. The timer does not reach the free end of a worker's heap; only these two do.
            mallopt(TrimThreshold, 10 << 20);
            mallopt(TopPad, 1 << 20);
            // Here first, where a C library without it is caught.
            malloc_trim(0);
            trimming = new Timer(_ => malloc_trim(0), null, TrimEvery, TrimEvery);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, which has no such switches.
        }
    }

    public void Dispose() => trimming?.Dispose();

    [DllImport("libc")]
    static extern int mallopt(int param, int value);

    [DllImport("libc")]
    static extern int malloc_trim(nuint pad);
}
