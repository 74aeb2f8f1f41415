namespace Velmorin.SharedRules.Characters;

public static class CharacterCustomizationUtils
{
    /// <summary>How the heroine looks before the player changes her.</summary>
    public static CharacterCustomizationSetting DefaultCustomizationSetting() => new()
    {
        Slots = { ["hair"] = "hair3", ["chest"] = "l", ["hips"] = "l", ["dress"] = "dress1" },
        Color = { R = new(350, 50), G = new(300, 60), B = new(13, 50) },
    };
}
