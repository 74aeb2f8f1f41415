namespace Velmorin.Client.Features;

/// <summary>
/// What the map needs before its first frame; loaded with the game. Its pictures take 40 MB, so they go when the player stays away.
/// </summary>
public sealed class TownAssets(Game game, ScopeNode scope, AddressablesSpriteAtlasLoader atlases)
{
    const string Atlas = "_VillageMainMapAtlas";

    /// <summary>A quick look at another screen costs no new decoding, as long as there is room.</summary>
    const double KeptSeconds = 15;

    Lifetime away = Lifetime.Over;
    AssetHandle<Sprite>[] houses = [];

    public TownLayout Layout { get; private set; } = null!;

    public async Task Load()
    {
        var file = game.Assets.Load<FileAsset>("town-layout");
        try
        {
            scope.Life.OnEnd(DropPictures);
            await file.Wait();
            Layout = TownLayout.Read(file.Result!.Text);
            await HoldPictures();
            // The first screen may be another.
            LetPicturesGo();
        }
        finally
        {
            file.Release();
        }
    }

    /// <summary>The address of a house with as many pixels as the closest zoom shows; only a window larger than the canvas needs all.</summary>
    public static string HouseOf(TownLayout.Plot plot, float pixelScale)
    {
        var address = VillageBuilding.PictureOf(plot.Id);
        return pixelScale > 1 ? address : Catalogue.Sized(address, (int)MathF.Round(plot.Size.X * VillageMap.MaxZoom));
    }

    /// <summary>Ends when they are there.</summary>
    public async Task HoldPictures()
    {
        away.End();
        // The ground takes longest, so it goes first.
        var atlas = atlases.PreloadAtlas(Atlas);
        if (houses.Length == 0) houses = [.. Layout.Buildings.Select(plot => game.Assets.Load<Sprite>(HouseOf(plot, game.PixelScale)))];
        // One that fails is reported by the picture that shows it.
        await Task.WhenAll(houses.Select(async house => await house.Wait()).Append(atlas)).ConfigureAwait(
            ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
    }

    public void LetPicturesGo()
    {
        away.End();
        away = scope.Life.Nested();
        away.Start(async () =>
        {
            var latest = game.Clocks.Game + KeptSeconds;
            await game.Frame.Until(() => game.Clocks.Game >= latest || game.IsMemoryScarce, away);
            DropPictures();
        });
    }

    public void DropPictures()
    {
        atlases.UnloadAtlas(Atlas);
        foreach (var house in houses) house.Release();
        houses = [];
    }
}
