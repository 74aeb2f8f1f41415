/*
 * Ends a wait when the asset's load ends or this reference is released, whichever comes first;
 * only the first release reaches onRelease.
 */
namespace Velmorin.Engine;

/// <summary>What a handle and its copies share, so that together they can give back only one reference.</summary>
sealed class AssetReference<T>(LoadedAsset<T> asset, Action<LoadedAsset> onRelease) where T : class
{
    readonly Signal ended = new();

    public LoadedAsset<T> Asset => asset;

    public bool Released { get; private set; }

    public async Task<bool> Wait(CancellationToken token)
    {
        try
        {
            if (!asset.IsDone && !Released) await ended.Wait(token);
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        if (Released || token.IsCancellationRequested) return false;
        asset.ThrowIfFailed();
        return true;
    }

    public void Release()
    {
        if (Released) return;
        // Set before the signal, so that whoever wakes in Wait finds it and returns false.
        Released = true;
        asset.Arrived -= End;
        onRelease(asset);
        End();
    }

    internal void Begin()
    {
        // With an asset that is already done, Wait skips the signal.
        if (!asset.IsDone) asset.Arrived += End;
    }

    void End() => ended.Set();
}
