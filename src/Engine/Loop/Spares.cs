namespace Velmorin.Engine;

/// <summary>
/// What nobody uses at the moment, kept in case that it is wanted again: so a window that opens a second time decodes and paints nothing.
/// The oldest goes first.
/// </summary>
/// <param name="weigh">Tells its memory, which may have grown since it was made.</param>
sealed class Spares<T>(long mostBytes, Func<T, long> weigh, Action<T> drop) where T : class
{
    readonly LinkedList<Spare> oldestFirst = [];
    readonly Dictionary<T, LinkedListNode<Spare>> places = [];
    long bytes;

    public long MostBytes { get; set; } = mostBytes;

    public void Add(T thing)
    {
        var spare = new Spare(thing, weigh(thing));
        places.Add(thing, oldestFirst.AddLast(spare));
        bytes += spare.Bytes;
        while (bytes > MostBytes && oldestFirst.First is { Value.Thing: var oldest }) Drop(oldest);
    }

    /// <summary>Somebody uses it again.</summary>
    public void TakeOut(T thing)
    {
        if (!places.Remove(thing, out var place)) return;
        oldestFirst.Remove(place);
        bytes -= place.Value.Bytes;
    }

    /// <summary>Drops what is that large and was here at the sweep before.</summary>
    /// <param name="evenFresh">Drops what came since, too.</param>
    public void Sweep(long leastBytes, bool evenFresh = false)
    {
        foreach (var spare in oldestFirst.Where(spare => (evenFresh || spare.IsStale) && spare.Bytes >= leastBytes).ToArray()) Drop(spare.Thing);
        foreach (var spare in oldestFirst) spare.IsStale = true;
    }

    public void Clear()
    {
        while (oldestFirst.First is { Value.Thing: var oldest }) Drop(oldest);
    }

    void Drop(T thing)
    {
        TakeOut(thing);
        drop(thing);
    }

    sealed record Spare(T Thing, long Bytes)
    {
        public bool IsStale { get; set; }
    }
}
