using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Ui;

/// <summary>
/// Small copies of large pictures, always in memory: they are shown at once while the large ones load. The copy of "scene-bar"
/// has the address "scene-bar_lowres"; the catalogue lists all of them under "LowResSO".
/// </summary>
public sealed class LowResProvider(Game game)
{
    const string ListOfAll = "LowResSO";

    readonly Dictionary<string, Sprite> spritesByName = new(256);
    IReadOnlyList<AssetHandle<Sprite>> held = [];

    /// <summary>Reads them anew; from then on pictures show them.</summary>
    public async Task Init()
    {
        var before = held;
        spritesByName.Clear();
        held = game.Assets.Knows(ListOfAll) ? game.Assets.LoadAll<Sprite>(ListOfAll) : [];
        if (held.Count == 0) LogUtil.LogLine(LogLevel.Warning, "LowResProvider: no LowResSO found in Resources/LowResSO");
        foreach (var copy in before) copy.Release();
        foreach (var copy in held)
        {
            try
            {
                if (await copy.Wait()) spritesByName[copy.Result!.Name] = copy.Result;
            }
            catch (Exception error)
            {
                LogUtil.LogWarning(this, error.Message);
            }
        }
        game.SmallCopy = address => GetSprite(address + "_lowres");
        LogUtil.LogLine(LogLevel.Information, $"LowResProvider: initialized, sprites count = {spritesByName.Count}");
    }

    public Sprite? GetSprite(string name) => spritesByName.GetValueOrDefault(name);

    public Sprite? GetSpriteOrDefault(string name, Sprite? defaultSprite) => GetSprite(name) ?? defaultSprite;
}
