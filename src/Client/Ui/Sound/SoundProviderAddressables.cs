namespace Velmorin.Client.Ui;

/// <summary>Loads each clip once and keeps it, so that an effect that comes again sounds at once.</summary>
public sealed class SoundProviderAddressables(IAssets assets) : ISoundProvider
{
    readonly Dictionary<string, AssetHandle<SoundClip>> handles = new(StringComparer.Ordinal);

    public async Task<SoundClip?> GetClipAsync(string key)
    {
        if (key.Length == 0) return null;
        if (!handles.TryGetValue(key, out var handle)) handles[key] = handle = assets.Load<SoundClip>(key);
        try
        {
            return await handle.Wait() ? handle.Result : null;
        }
        catch (Exception e)
        {
            // Forgotten, so that the next request tries again.
            if (handles.GetValueOrDefault(key) == handle) handles.Remove(key);
            handle.Release();
            LogUtil.LogWarning(this, $"{key}: {e.Message}");
            return null;
        }
    }

    public void ReleaseAll()
    {
        foreach (var handle in handles.Values) handle.Release();
        handles.Clear();
    }
}
