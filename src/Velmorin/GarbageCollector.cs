using Velmorin.Client.Shell;
using Velmorin.Client.Ui;
using Velmorin.Engine;

namespace Velmorin;

/// <summary>From the title until the next reload, garbage goes while no window fades: the runtime by itself would hold up the frames of one that comes.</summary>
sealed class GarbageCollector(Game game, WindowManager windows, ScopeNode scope)
{
    /// <summary>Of what has just been made. The runtime waits for three times as much, and most windows need less.</summary>
    const long MostNew = 2 << 20;

    /// <summary>To collect it takes some 4 ms. A frame that has taken longer than this has no room for that.</summary>
    static readonly TimeSpan longFrame = TimeSpan.FromMilliseconds(8);

    /// <summary>Of all the rest, with the holes that it leaves. By itself the runtime lets three times as much pile up.</summary>
    const long MostOld = 12 << 20;

    /// <summary>So much doesn't wait until nothing moves.</summary>
    const long FarTooMuch = 40 << 20;

    /// <summary>The next one may be loading.</summary>
    bool NothingFades => windows.LastOpenedWindow is { IsAtRest: true };

    static long HeapSize => GC.GetGCMemoryInfo().HeapSizeBytes;

    bool NothingMoves => game.StandsStill && NothingFades && windows.HasArrived;

    public void Start()
    {
        scope.Life.Start(CollectNew);
        scope.Life.Start(CollectOld);
    }

    async Task CollectNew(CancellationToken token)
    {
        for (var (collections, allocated) = (0, 0L); ; await game.Frame.End(token))
        {
            if (GC.CollectionCount(0) != collections) (collections, allocated) = (GC.CollectionCount(0), GC.GetTotalAllocatedBytes());
            else if (game.FrameTime < longFrame && NothingFades && GC.GetTotalAllocatedBytes() - allocated > MostNew) GC.Collect(0, GCCollectionMode.Forced, blocking: false);
        }
    }

    async Task CollectOld(CancellationToken token)
    {
        // Reading the sheets leaves holes all over the heap, and so does a reload. Closing them takes a frame or two: at the title nobody minds.
        await game.Frame.Delay(0.4, token);
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        for (var least = HeapSize; ; await game.Frame.Delay(1, Clock.Real, token))
        {
            if (!NothingFades || HeapSize < least + (NothingMoves ? MostOld : FarTooMuch)) continue;
            // Takes two or three frames. Collecting aside takes none, but leaves the holes until the runtime closes them, in whatever frame that is.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
            least = HeapSize;
        }
    }
}
