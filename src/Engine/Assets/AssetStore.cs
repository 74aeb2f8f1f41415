namespace Velmorin.Engine;

/// <summary>Reads assets on workers, counts their handles and keeps the most recent ones after their release.</summary>
public sealed class AssetStore : IAssets, IDisposable
{
    /// <summary>The kind of a catalogue row whose source is a list of other addresses.</summary>
    const string ListKind = "list";

    readonly Catalogue catalogue;
    readonly Background background;
    readonly Dictionary<Type, Reader> readers = [];
    readonly Dictionary<(Type, string), LoadedAsset> loaded = [];
    readonly Spares<LoadedAsset> unused;

    public AssetStore(Catalogue catalogue, Background background)
    {
        (this.catalogue, this.background) = (catalogue, background);
        unused = new(24 << 20, static asset => asset.Weigh(), Forget);
    }

    /// <summary>How much stays in memory after its release.</summary>
    public long KeptBytes
    {
        get => unused.MostBytes;
        init => unused.MostBytes = value;
    }

    public int OpenHandles { get; private set; }

    /// <summary>For tests: runs before an asset arrives. The load ends when the task has ended, and fails when it fails.</summary>
    public Func<string, Task>? Obstacle { get; set; }

    /// <summary>Teaches a type. <paramref name="read"/> runs on a worker; <paramref name="bytes"/> tells the memory that it takes.</summary>
    public void Register<T>(Func<CatalogueEntry, T> read, Func<T, long> bytes) where T : class =>
        readers[typeof(T)] = new Reader<T>(read, bytes);

    public bool Knows(string address) => catalogue.Find(address) is not null;

    public AssetHandle<T> Load<T>(string address) where T : class
    {
        if (!readers.TryGetValue(typeof(T), out var reader)) throw new NotSupportedException($"Nothing here reads a {typeof(T).Name}.");
        var key = (typeof(T), address);
        if (!loaded.TryGetValue(key, out var found) || found.Error is not null)
        {
            var fresh = new LoadedAsset<T>(address);
            loaded[key] = found = fresh;
            Read(fresh, (Reader<T>)reader);
        }
        var asset = (LoadedAsset<T>)found;
        if (asset.References++ == 0) unused.TakeOut(asset);
        OpenHandles++;
        var reference = new AssetReference<T>(asset, Release);
        reference.Begin();
        return new AssetHandle<T>(reference);
    }

    public IReadOnlyList<AssetHandle<T>> LoadAll<T>(string label) where T : class
    {
        if (catalogue.Find(label) is not { Kind: ListKind } list) throw new UnknownAddressException(label);
        return [.. list.Source.Split(' ').Select(Load<T>)];
    }

    void Read<T>(LoadedAsset<T> asset, Reader<T> reader) where T : class
    {
        if (catalogue.Find(asset.Address) is not { } entry)
        {
            asset.Fail(new UnknownAddressException(asset.Address));
            return;
        }
        background.Run(() => reader.Read(entry), result => Arrive(asset, result, reader.Bytes), asset.Fail);
    }

    async void Arrive<T>(LoadedAsset<T> asset, T result, Func<T, long> bytes) where T : class
    {
        try
        {
            if (Obstacle is not null) await Obstacle(asset.Address);
        }
        catch (Exception e)
        {
            asset.Fail(e);
            return;
        }
        // Everybody may have given it back while it was loading: then it is kept like any other.
        var isWanted = asset.References > 0;
        asset.Succeed(result, bytes);
        if (!isWanted) unused.Add(asset);
    }

    void Release(LoadedAsset asset)
    {
        OpenHandles--;
        if (--asset.References == 0 && asset is { IsDone: true, Error: null }) unused.Add(asset);
    }

    /// <inheritdoc cref="Spares{T}.Sweep"/>
    public void Sweep(long leastBytes, bool evenFresh = false) => unused.Sweep(leastBytes, evenFresh);

    void Forget(LoadedAsset asset)
    {
        loaded.Remove((asset.Type, asset.Address));
        asset.Drop();
    }

    public void Dispose()
    {
        unused.Clear();
        foreach (var asset in loaded.Values.ToArray()) Forget(asset);
    }

    abstract record Reader;

    sealed record Reader<T>(Func<CatalogueEntry, T> Read, Func<T, long> Bytes) : Reader;
}
