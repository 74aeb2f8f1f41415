namespace Velmorin.Client.Ui;

/// <summary>Holds each short clip for good, so that a click sounds at once. Longer ones stay in memory as pictures do: while there is room.</summary>
public sealed class SoundProviderAddressables(IAssets assets) : ISoundProvider
{
    const double LongestHeld = 1.5;

    readonly Dictionary<string, AssetHandle<SoundClip>> held = new(StringComparer.Ordinal);
    bool isOver;

    public async Task<SoundClip?> GetClipAsync(string key)
    {
        if (key.Length == 0) return null;
        if (held.TryGetValue(key, out var known)) return known.Result;
        var handle = assets.Load<SoundClip>(key);
        try
        {
            if (!await handle.Wait() || handle.Result is not { } clip) return null;
            if (isOver || clip.Length > LongestHeld || !held.TryAdd(key, handle)) handle.Release();
            return clip;
        }
        catch (Exception e)
        {
            handle.Release();
            LogUtil.LogWarning(this, $"{key}: {e.Message}");
            return null;
        }
    }

    public void ReleaseAll()
    {
        isOver = true;
        foreach (var handle in held.Values) handle.Release();
        held.Clear();
    }
}
