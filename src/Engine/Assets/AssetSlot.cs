namespace Velmorin.Engine;

/// <summary>
/// Holds the asset that something shows. However the loads end, the latest wins; the asset before it is held until the new
/// one is shown.
/// </summary>
public sealed class AssetSlot<T> where T : class
{
    AssetHandle<T> held;
    AssetHandle<T> coming;

    /// <summary>What arrived last.</summary>
    public T? Asset => held.Result;

    public bool IsLoading => !coming.IsEmpty;

    public bool IsEmpty => held.IsEmpty && coming.IsEmpty;

    /// <summary>
    /// Loads an asset and shows it. False when it came too late: another load, <see cref="Cancel"/>, <see cref="Release()"/> or
    /// the token was faster. A load that fails leaves what was there.
    /// </summary>
    public async Task<bool> Load(IAssets assets, string address, Action<T> show, CancellationToken token = default)
    {
        Cancel();
        var mine = coming = assets.Load<T>(address);
        var arrived = false;
        try
        {
            arrived = await mine.Wait(token);
        }
        finally
        {
            if (!arrived) mine.Release();
            if (coming == mine) coming = default;
        }
        if (!arrived) return false;
        var old = held;
        held = mine;
        try
        {
            show(mine.Result!);
        }
        finally
        {
            old.Release();
        }
        return true;
    }

    /// <summary>Ends a running load.</summary>
    public void Cancel() => Release(ref coming);

    /// <summary>Gives everything back. Whoever shows the asset stops that first.</summary>
    public void Release()
    {
        Cancel();
        Release(ref held);
    }

    static void Release(ref AssetHandle<T> handle)
    {
        var old = handle;
        handle = default;
        old.Release();
    }
}
