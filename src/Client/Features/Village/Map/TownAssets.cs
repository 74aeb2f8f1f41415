namespace Velmorin.Client.Features;

/// <summary>
/// What the map needs before its first frame; loaded with the game. Its pictures take 50 MB, so they go when the player stays away.
/// </summary>
public sealed class TownAssets(Game game, ScopeNode scope, AddressablesSpriteAtlasLoader atlases)
{
    const string Atlas = "_VillageMainMapAtlas";

    /// <summary>A quick look at another screen costs no new decoding.</summary>
    const double KeptSeconds = 15;

    Lifetime away = Lifetime.Over;

    public TownLayout Layout { get; private set; } = null!;

    public async Task Load()
    {
        var file = game.Assets.Load<FileAsset>("town-layout");
        try
        {
            await Task.WhenAll(file.Wait(), HoldPictures());
            Layout = TownLayout.Read(file.Result!.Text);
            // The first screen may be another.
            LetPicturesGo();
        }
        finally
        {
            file.Release();
        }
    }

    /// <summary>Ends when they are there.</summary>
    public Task HoldPictures()
    {
        away.End();
        return atlases.PreloadAtlas(Atlas);
    }

    public void LetPicturesGo()
    {
        away.End();
        away = scope.Life.Nested();
        away.Start(async () =>
        {
            await away.Delay(KeptSeconds);
            DropPictures();
        });
    }

    public void DropPictures() => atlases.UnloadAtlas(Atlas);
}
