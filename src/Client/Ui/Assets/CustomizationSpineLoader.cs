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
        var look = CustomizedLook.Of(profileCharacterName, profile, colors, slots);
        if (!await Load(spineName, look is null ? "" : CustomizedLook.ColorMapOf(spineName))) return;
        look?.Dress(Target);
        look?.Dye(Target);
        Target.Play("break");
        Target.Queue("idle", loop: true);
    }
}
