namespace Velmorin.Client.Ui;

/// <summary>A figure that wears what the player chose for it, in the player's colours.</summary>
public sealed class CustomizationSpineLoader : AddressableSkeletonDataAndTextureLoader
{
    VelmorinGameProfile? profile;
    CharacterCustomizationColorsConfigDataProvider? colors;
    CharacterCustomizationSlotsConfigDataProvider? slots;

    public Task Init(string spineName, string profileCharacterName, VelmorinGameProfile gameProfile,
        CharacterCustomizationColorsConfigDataProvider colorsConfig, CharacterCustomizationSlotsConfigDataProvider slotsConfig)
    {
        (profile, colors, slots) = (gameProfile, colorsConfig, slotsConfig);
        return InitAnimation(spineName, profileCharacterName);
    }

    /// <summary>Shows the figure as the profile has it now. Who has no colours to choose from keeps the own clothes.</summary>
    public async Task InitAnimation(string spineName, string profileCharacterName)
    {
        var preset = colors?.Presets.GetValueOrDefault(profileCharacterName);
        var setting = preset is null ? null
            : profile?.CharacterCustomization.Settings.GetValueOrDefault(profileCharacterName) ?? CharacterCustomizationUtils.DefaultCustomizationSetting();
        if (!await Load(spineName, preset is null ? "" : spineName + "_customcolor")) return;
        if (setting is { Slots.Count: > 0 } && slots is not null) Wear(slots.GetSkins(profileCharacterName, setting));
        if (setting is not null)
        {
            var material = new MaterialProperties(Target.Material);
            CharacterCustomizationUtils.ApplyBaseColors(material, preset);
            CharacterCustomizationUtils.ApplyCustomColors(material, preset, setting.Color);
        }
        Target.Play("break");
        Target.Queue("idle", loop: true);
    }

    void Wear(List<string> skins)
    {
        foreach (var unknown in Target.State!.Dress(skins)) LogUtil.LogError(this, $"{Target.Data!.Name} has no skin {unknown}");
    }
}
