namespace Velmorin.Client.Ui;

/// <summary>What the player has chosen for somebody to wear, and in which colours.</summary>
/// <param name="Skins">Null leaves the figure's own clothes.</param>
public sealed record CustomizedLook(CharacterCustomizationCustomColorPreset Preset, CharacterCustomizationColorSetting Color, List<string>? Skins)
{
    /// <summary>Null for whoever has no colours to choose from.</summary>
    public static CustomizedLook? Of(string characterName, VelmorinGameProfile? profile,
        CharacterCustomizationColorsConfigDataProvider? colors, CharacterCustomizationSlotsConfigDataProvider? slots)
    {
        if (colors?.Presets.GetValueOrDefault(characterName) is not { } preset) return null;
        var setting = profile?.CharacterCustomization.Settings.GetValueOrDefault(characterName) ?? CharacterCustomizationUtils.DefaultCustomizationSetting();
        return new(preset, setting.Color, setting.Slots is { Count: > 0 } ? slots?.GetSkins(characterName, setting) : null);
    }

    public static CustomizedLook? Of(string characterName, Player player) => Of(characterName, player.Profile,
        player.Table<CharacterCustomizationColorsConfigDataProvider>(), player.Table<CharacterCustomizationSlotsConfigDataProvider>());

    /// <summary>Address of the map that a figure must be loaded with to take colours.</summary>
    public static string ColorMapOf(string figureAddress) => figureAddress + "_customcolor";

    public void Dress(Figure figure)
    {
        if (Skins is not null) Dress(figure, Skins);
    }

    public static void Dress(Figure figure, List<string> skins)
    {
        foreach (var unknown in figure.State!.Dress(skins)) LogUtil.LogError(nameof(CustomizedLook), $"{figure.Data!.Name} has no skin {unknown}");
    }

    public void Dye(Figure figure) => Dye(figure.Material);

    public void Dye(Material paint)
    {
        var material = new MaterialProperties(paint);
        CharacterCustomizationUtils.ApplyBaseColors(material, Preset);
        CharacterCustomizationUtils.ApplyCustomColors(material, Preset, Color);
    }
}
