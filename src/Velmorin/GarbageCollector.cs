using System.Runtime;
using Velmorin.Client.Shell;
using Velmorin.Client.Ui;
using Velmorin.Engine;

namespace Velmorin;

/// <summary>From the title until the next reload, garbage goes while no window fades: the runtime by itself would hold up the frames of one that comes.</summary>
sealed class GarbageCollector(Game game, WindowManager windows, ScopeNode scope)
{
    /// <summary>The runtime by itself waits for half of this. Hardly any window needs so much until it has faded in.</summary>
    const long MostNew = 8 << 20;

    /// <summary>Of large arrays, for which it sets aside as much again if it isn't told.</summary>
    const long MostLarge = 2 << 20;

    /// <summary>Is worth a collection when there is time for it.</summary>
    const long EnoughNew = MostNew / 4;

    /// <summary>To collect takes some 4 ms. A frame that has taken longer than this has no room for that.</summary>
    static readonly TimeSpan longFrame = TimeSpan.FromMilliseconds(8);

    /// <summary>Of all that is older, with the holes that it leaves. By itself the runtime lets three times as much pile up.</summary>
    const long MostOld = 12 << 20;

    /// <summary>So much doesn't wait until nothing moves.</summary>
    const long FarTooMuch = 32 << 20;

    static long HeapSize => GC.GetGCMemoryInfo().HeapSizeBytes;

    public void Start() => scope.Life.Start(Collect);

    async Task Collect(CancellationToken token)
    {
        // Reading the sheets leaves holes all over the heap, and so does a reload. Closing them takes a frame or two: at the title nobody minds.
        await game.Frame.Delay(0.4, token);
        var least = CollectAll(GCCollectionMode.Aggressive);
        for (var (size, allocated) = (least, 0L); ; await game.Frame.End(token))
        {
            // Any collection ends this mode, also one that the runtime could not put off any longer.
            if (GCSettings.LatencyMode != GCLatencyMode.NoGCRegion)
            {
                GC.TryStartNoGCRegion(MostNew + MostLarge, MostLarge, disallowFullBlockingGC: true);
                (size, allocated) = (HeapSize, GC.GetTotalAllocatedBytes());
            }
            else if (game.FrameTime > longFrame || windows.LastOpenedWindow is not { IsAtRest: true }) continue;
            else if (size > least + (game.StandsStill ? MostOld : FarTooMuch)) least = CollectAll(GCCollectionMode.Forced);
            else if (GC.GetTotalAllocatedBytes() - allocated > EnoughNew) GC.Collect(0, GCCollectionMode.Forced, blocking: false);
        }
    }

    /// <summary>Takes two or three frames. Collecting aside takes none, but leaves the holes until the runtime closes them, in whatever frame that is.</summary>
    static long CollectAll(GCCollectionMode mode)
    {
        GC.Collect(GC.MaxGeneration, mode, blocking: true, compacting: true);
        return HeapSize;
    }
}
