namespace Velmorin.SharedRules;

/// <summary>How the colours of one character may be changed: a channel for each of three areas of its picture.</summary>
public sealed class CharacterCustomizationCustomColorPreset
{
    public CharacterCustomizationCustomColorChannelPreset R = new();
    public CharacterCustomizationCustomColorChannelPreset G = new();
    public CharacterCustomizationCustomColorChannelPreset B = new();

    public CharacterCustomizationCustomColorChannelPreset this[CharacterCustomizationColorChannel channel] => channel switch
    {
        CharacterCustomizationColorChannel.R => R,
        CharacterCustomizationColorChannel.G => G,
        _ => B,
    };

    public static CharacterCustomizationCustomColorPreset FromJson(string? json) =>
        RulesJson.ReadOrNew<CharacterCustomizationCustomColorPreset>(json);

    public string ToJson(bool indented) => RulesJson.Write(this, indented);
}

public sealed class CharacterCustomizationCustomColorChannelPreset
{
    /// <summary>The range of colours in the picture that this channel replaces.</summary>
    public HSV BaseColorMin;
    public HSV BaseColorMax = new(0, 0, 100);
    public CharacterCustomizationCustomColorChannelColorPointPreset Dark = new();
    public CharacterCustomizationCustomColorChannelColorPointPreset Mid = new();
    public CharacterCustomizationCustomColorChannelColorPointPreset Light = new();
}

public sealed class CharacterCustomizationCustomColorChannelColorPointPreset
{
    public float HueOffset;
    public float SaturationMin;
    public float LumaMin;
    public float SaturationMax;
    public float LumaMax = 100;
    public float Highlight;
    public float Shadow;
}

/// <summary>Hue in degrees, saturation and value from 0 to 100.</summary>
public record struct HSV(int H, int S, int V);
