namespace Velmorin.Client.Ui;

/// <summary>The player's own figure.</summary>
public static class Heroine
{
    /// <summary>Under this name the profile keeps her look.</summary>
    public const string CharacterName = "Dirodevad";

    public const string Skeleton = "Dirodevad_SkeletonData";

    /// <summary>Shows her as the player has dressed her.</summary>
    public static Task ShowHeroine(this CustomizationSpineLoader loader, Player player) => loader.Init(Skeleton, CharacterName, player.Profile,
        player.Table<CharacterCustomizationColorsConfigDataProvider>(), player.Table<CharacterCustomizationSlotsConfigDataProvider>());

    /// <summary>The hand that pats somebody or gives them five is hers. She herself may stay out of sight.</summary>
    public static void ReachFor(this CustomizationSpineLoader heroine, Figure somebody)
    {
        if (heroine.Target.Data is not null && somebody.Data is not null) somebody.IsVisitedBy(heroine.Target);
    }

    /// <summary>Whoever shows her soon needn't wait.</summary>
    public static async Task Fetch(IAssets assets, CancellationToken token)
    {
        var figure = assets.Load<FigureData>(Skeleton);
        try
        {
            await figure.Wait(token);
        }
        finally
        {
            figure.Release();
        }
    }
}
