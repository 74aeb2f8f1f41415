using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Ui;

/// <summary>
/// Keeps whole sets of pictures in memory, so that a screen shows all of them in its first frame. The catalogue lists the
/// pictures of a set under its name, such as "_VillageMainMapAtlas".
/// </summary>
public sealed class AddressablesSpriteAtlasLoader(IAssets assets)
{
    readonly Dictionary<string, IReadOnlyList<AssetHandle<Sprite>>> atlases = [];

    /// <summary>Ends when the pictures are there. A set that could not be loaded is tried again the next time.</summary>
    public async Task PreloadAtlas(string tag)
    {
        if (tag.Length == 0) return;
        try
        {
            if (!atlases.TryGetValue(tag, out var pictures)) atlases[tag] = pictures = assets.LoadAll<Sprite>(tag);
            foreach (var picture in pictures) await picture.Wait();
        }
        catch (Exception error)
        {
            LogUtil.LogLine(LogLevel.Error, $"[{nameof(AddressablesSpriteAtlasLoader)}] Failed to load SpriteAtlas '{tag}': {error.Message}");
            UnloadAtlas(tag);
        }
    }

    public void UnloadAtlas(string tag)
    {
        if (!atlases.Remove(tag, out var pictures)) return;
        foreach (var picture in pictures) picture.Release();
    }

    public void UnloadAll()
    {
        foreach (var tag in atlases.Keys.ToArray()) UnloadAtlas(tag);
    }
}
