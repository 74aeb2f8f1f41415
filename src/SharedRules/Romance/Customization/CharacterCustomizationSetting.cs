namespace Velmorin.SharedRules;

/// <summary>One character's look.</summary>
public sealed class CharacterCustomizationSetting
{
    /// <summary>Slot id to item id.</summary>
    public SortedTextMap<string> Slots = new();
    public CharacterCustomizationColorSetting Color = new();
}

public sealed class CharacterCustomizationColorSetting
{
    public CharacterCustomizationColorChannelSetting R;
    public CharacterCustomizationColorChannelSetting G;
    public CharacterCustomizationColorChannelSetting B;

    public CharacterCustomizationColorSetting()
    {
    }

    public CharacterCustomizationColorSetting(CharacterCustomizationColorSetting other) => (R, G, B) = (other.R, other.G, other.B);

    public CharacterCustomizationColorChannelSetting this[CharacterCustomizationColorChannel channel] => channel switch
    {
        CharacterCustomizationColorChannel.R => R,
        CharacterCustomizationColorChannel.G => G,
        _ => B,
    };
}

/// <summary>The player's choice for one colour channel: a hue in degrees, a value from 0 to 100.</summary>
public record struct CharacterCustomizationColorChannelSetting(int Hue, int Value);

public enum CharacterCustomizationColorChannel
{
    R = 0,
    G = 1,
    B = 2,
}
