namespace Velmorin.Client.Features;

/// <summary>What the map needs before its first frame; loaded with the game.</summary>
public sealed class TownAssets(Game game, AddressablesSpriteAtlasLoader atlases)
{
    public TownLayout Layout { get; private set; } = null!;

    public async Task Load()
    {
        var file = game.Assets.Load<FileAsset>("town-layout");
        try
        {
            await Task.WhenAll(file.Wait(), atlases.PreloadAtlas("_VillageMainMapAtlas"));
            Layout = TownLayout.Read(file.Result!.Text);
        }
        finally
        {
            file.Release();
        }
    }
}
