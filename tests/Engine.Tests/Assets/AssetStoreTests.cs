/*
 * Checks how AssetStore counts references, shares loads and drops what nobody holds. The
 * constructor registers a loader that counts its reads in a field and gives every asset a size of
 * 10 bytes, with room for 20. Background work runs inline, so a load is finished when Load
 * returns, unless Slow has put a gate before its address. Tests then compare reads, OpenHandles
 * and IsDropped to see whether an object was shared, kept or read again.
 */
namespace Velmorin.Engine.Tests;

/// <summary>Counting, waiting and keeping, with plain texts as assets.</summary>
public sealed class AssetStoreTests
{
    /// <summary>
    /// Only Dispose sets IsDropped, so the flag shows that the store has let go of the object.
    /// </summary>
    sealed class Note(string name) : IDisposable
    {
        public string Name => name;

        public bool IsDropped { get; private set; }

        public void Dispose() => IsDropped = true;
    }

    readonly Dictionary<string, TaskCompletionSource> gates = [];
    readonly AssetStore assets;
    int reads;

    public AssetStoreTests()
    {
        var catalogue = Catalogue.Parse("address,kind,source\na,note,\nb,note,\nc,note,\nbroken,note,\nall,list,a b\n");
        assets = new AssetStore(catalogue, new Background(new MainQueue(_ => { }), inline: true)) { KeptBytes = 20 };
        assets.Register(entry =>
        {
            // Counted before the failure is thrown, so a read that fails counts as well.
            reads++;
            return entry.Address == "broken" ? throw new IOException("unreadable") : new Note(entry.Address);
        }, _ => 10);
    }

    /// <summary>
    /// Has to be called before the load it should hold up. Addresses without a gate pass at once,
    /// and SetResult on the returned source lets the load go on.
    /// </summary>
    TaskCompletionSource Slow(string address)
    {
        assets.Obstacle = at => gates.TryGetValue(at, out var gate) ? gate.Task : Task.CompletedTask;
        return gates[address] = new TaskCompletionSource();
    }

    [Fact]
    public async Task Loading_twice_gives_one_object_with_two_references()
    {
        var first = assets.Load<Note>("a");
        var second = assets.Load<Note>("a");
        Assert.True(await first.Wait());
        Assert.Same(first.Result, second.Result);
        Assert.Equal("a", first.Result!.Name);
        // One read serves both handles, but each Load counts as a reference of its own.
        Assert.Equal((1, 2), (reads, assets.OpenHandles));

        // The copy of a handle is the same reference: giving it back twice counts once.
        var copy = first;
        first.Release();
        copy.Release();
        Assert.False(copy.IsValid);
        Assert.Null(copy.Result);
        Assert.Equal(1, assets.OpenHandles);
        Assert.False(second.Result!.IsDropped);
    }

    [Fact]
    public async Task An_unknown_address_and_a_broken_file_are_told_apart()
    {
        var unknown = assets.Load<Note>("nowhere");
        Assert.True(unknown is { IsValid: true, IsDone: true, Succeeded: false });
        Assert.Equal("nowhere", (await Assert.ThrowsAsync<UnknownAddressException>(() => unknown.Wait())).Address);

        var broken = assets.Load<Note>("broken");
        await Assert.ThrowsAsync<IOException>(() => broken.Wait());
        broken.Release();
        unknown.Release();
        Assert.Equal(0, assets.OpenHandles);

        // What failed is tried again, since the file may be there by then.
        assets.Load<Note>("broken");
        Assert.Equal(2, reads);
    }

    [Fact]
    public void Everybody_goes_on_inside_the_arrival_but_not_who_cancelled_or_gave_it_back()
    {
        var gate = Slow("a");
        using var stop = new CancellationTokenSource();
        var handles = Enumerable.Range(0, 4).Select(_ => assets.Load<Note>("a")).ToArray();
        // Only the second wait gets the token, so cancelling it must leave the others waiting for
        // the same load.
        var waits = handles.Select((h, i) => h.Wait(i == 1 ? stop.Token : default)).ToArray();
        Assert.All(waits, w => Assert.False(w.IsCompleted));

        stop.Cancel();
        handles[2].Release();
        // The cancelled wait and the one whose handle was released end before the gate opens. Both
        // give false instead of throwing.
        Assert.Equal([false, true, true, false], waits.Select(w => w.IsCompleted));
        gate.SetResult();
        Assert.Equal([true, false, false, true], waits.Select(w => w.Result));
    }

    [Fact]
    public void A_sweep_drops_only_what_is_large_and_was_not_held_since_the_one_before()
    {
        var (held, old, usedAgain) = (assets.Load<Note>("c").Result!, Use("a"), Use("b"));
        // The first sweep finds "a" and "b" used since the start and only marks a point in time.
        // The second spares them because their 10 bytes are below 11. Before the third only "b" is
        // used again, so "a" alone goes, while "c" is protected by its open handle.
        assets.Sweep(leastBytes: 10);
        assets.Sweep(leastBytes: 11);
        Assert.False(old.IsDropped);

        Use("b");
        assets.Sweep(leastBytes: 10);
        Assert.Equal((true, false, false), (old.IsDropped, usedAgain.IsDropped, held.IsDropped));
        Assert.False(Use("a").IsDropped);
    }

    [Fact]
    public void What_was_released_stays_until_newer_things_need_its_memory()
    {
        var kept = Use("a");
        Use("b");
        Use("a");
        Assert.Equal(2, reads);
        var b = assets.Load<Note>("b");
        Use("c");
        // Now "a", "c" and "b" are all unheld and need 30 bytes where 20 may stay. The one
        // released longest ago goes, which is "a", so its next use is the fourth read.
        b.Release();
        Assert.True(kept.IsDropped);
        Assert.False(Use("b").IsDropped);
        Use("a");
        Assert.Equal(4, reads);
    }

    Note Use(string address)
    {
        // Takes the result without waiting, so it works only for addresses without a closed gate.
        // The note returned is no longer held, and the store may drop it at any later step.
        var handle = assets.Load<Note>(address);
        var note = handle.Result!;
        handle.Release();
        return note;
    }

    [Fact]
    public void What_was_given_back_while_it_loaded_is_kept_for_the_next()
    {
        var gate = Slow("a");
        // The handle goes back before anything has arrived, yet the finished load is kept, so the
        // next Load needs no second read.
        assets.Load<Note>("a").Release();
        gate.SetResult();
        Assert.NotNull(assets.Load<Note>("a").Result);
        Assert.Equal(1, reads);
    }

    [Fact]
    public void A_label_loads_its_list()
    {
        // "all" is of the kind list and its source names two addresses, which come back in that
        // order. An address that is no list is refused, even though it exists.
        Assert.Equal(["a", "b"], assets.LoadAll<Note>("all").Select(h => h.Result!.Name));
        Assert.Throws<UnknownAddressException>(() => assets.LoadAll<Note>("a"));
    }
}
