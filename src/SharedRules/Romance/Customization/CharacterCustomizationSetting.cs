/*
 * Holds what a character wears and the dye of its three colour channels. The colour setting is a
 * class around three structs, so With copies it first and whoever holds the old object sees no
 * change. Values aren't limited on construction; the command processor calls Clamped before it
 * saves them.
 */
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

    /// <summary>
    /// Declared because the copying constructor below suppresses the implicit one, which new()
    /// relies on.
    /// </summary>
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

    /// <summary>A copy with one channel changed.</summary>
    public CharacterCustomizationColorSetting With(CharacterCustomizationColorChannel channel, CharacterCustomizationColorChannelSetting setting) => channel switch
    {
        CharacterCustomizationColorChannel.R => new(this) { R = setting },
        CharacterCustomizationColorChannel.G => new(this) { G = setting },
        _ => new(this) { B = setting },
    };
}

/// <summary>The player's choice for one colour channel: a hue in degrees, a value from 0 to 100.</summary>
public record struct CharacterCustomizationColorChannelSetting(int Hue, int Value)
{
    public const int FullCircle = 360, Lightest = 100;

    /// <summary>
    /// Hue is cut off, not wrapped around the circle: 400 becomes 360, and -10 becomes 0.
    /// </summary>
    public readonly CharacterCustomizationColorChannelSetting Clamped() => new(Math.Clamp(Hue, 0, FullCircle), Math.Clamp(Value, 0, Lightest));
}

public enum CharacterCustomizationColorChannel
{
    R = 0,
    G = 1,
    B = 2,
}
