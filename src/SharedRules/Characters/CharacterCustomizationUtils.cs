using Channel = Velmorin.SharedRules.CharacterCustomizationColorChannel;

namespace Velmorin.SharedRules;

/// <summary>Turns the player's choice of hues into the colours of a character's picture.</summary>
public static class CharacterCustomizationUtils
{
    static readonly Channel[] channels = [Channel.R, Channel.G, Channel.B];
    static readonly CharacterCustomizationColorSetting defaultColors = DefaultCustomizationSetting().Color;

    /// <summary>The heroine's look before the player changes it.</summary>
    public static CharacterCustomizationSetting DefaultCustomizationSetting() => new()
    {
        Slots = new() { ["hair"] = "hair3", ["chest"] = "l", ["hips"] = "l", ["dress"] = "dress1" },
        Color = new() { R = new(350, 50), G = new(300, 60), B = new(13, 50) },
    };

    /// <summary>Tells the picture which colours to replace.</summary>
    public static void ApplyBaseColors(IMaterialProperties material, CharacterCustomizationCustomColorPreset? preset)
    {
        if (preset is null) return;
        foreach (var channel in channels)
        {
            material.SetColor($"_{channel}BeforeMin", HSVToRGB(preset[channel].BaseColorMin));
            material.SetColor($"_{channel}BeforeMax", HSVToRGB(preset[channel].BaseColorMax));
        }
    }

    public static void ApplyCustomColors(IMaterialProperties material, CharacterCustomizationCustomColorPreset? preset,
        CharacterCustomizationColorSetting setting)
    {
        foreach (var channel in channels) SetColorChannel(material, channel, preset, setting[channel]);
    }

    public static void SetColorChannel(IMaterialProperties material, Channel channel,
        CharacterCustomizationCustomColorPreset? preset, CharacterCustomizationColorChannelSetting setting)
    {
        if (preset is null) return;
        var (min, max, highlight, shadow) = GetShownColor(channel, setting, preset[channel]);
        material.SetColor($"_{channel}AfterMin", HSVToRGB(min));
        material.SetColor($"_{channel}AfterMax", HSVToRGB(max));
        material.SetFloat($"_{channel}HighlightStrength", highlight);
        material.SetFloat($"_{channel}ShadowStrength", shadow);
    }

    /// <summary>What a new player starts with is no dye: there the heroine has the colours that she was drawn in.</summary>
    public static CharacterCustomizationColorChannelSetting Undyed(Channel channel) => defaultColors[channel];

    /// <summary>The dye that comes closest to the drawn colours.</summary>
    public static CharacterCustomizationColorChannelSetting GetNearestDye(CharacterCustomizationCustomColorChannelPreset preset) =>
        Enumerable.Range(0, CharacterCustomizationColorChannelSetting.Lightest + 1)
            .Select(value => new CharacterCustomizationColorChannelSetting(preset.BaseColorMax.H, value))
            .MinBy(dye => Math.Abs(GetResultColor(dye, preset).Max.V - preset.BaseColorMax.V));

    /// <summary>The colour range that is seen, with or without a dye.</summary>
    public static (HSV Min, HSV Max, float Highlight, float Shadow) GetShownColor(
        Channel channel, CharacterCustomizationColorChannelSetting setting, CharacterCustomizationCustomColorChannelPreset preset) =>
        setting == Undyed(channel) ? (preset.BaseColorMin, preset.BaseColorMax, preset.Mid.Highlight, preset.Mid.Shadow) : GetResultColor(setting, preset);

    /// <summary>The colour range for a choice: from the dark over the middle to the light point of the preset.</summary>
    public static (HSV Min, HSV Max, float Highlight, float Shadow) GetResultColor(
        CharacterCustomizationColorChannelSetting setting, CharacterCustomizationCustomColorChannelPreset preset)
    {
        var isDark = setting.Value <= 50;
        var from = isDark ? preset.Dark : preset.Mid;
        var to = isDark ? preset.Mid : preset.Light;
        var t = Math.Clamp((isDark ? setting.Value : setting.Value - 50) * 0.02f, 0, 1);
        var hue = setting.Hue + 360;
        return (
            new HSV((int)(Lerp(from.HueOffset, to.HueOffset) + hue), (int)Lerp(from.SaturationMin, to.SaturationMin), (int)Lerp(from.LumaMin, to.LumaMin)),
            new HSV(hue, (int)Lerp(from.SaturationMax, to.SaturationMax), (int)Lerp(from.LumaMax, to.LumaMax)),
            Lerp(from.Highlight, to.Highlight),
            Lerp(from.Shadow, to.Shadow));

        float Lerp(float start, float end) => start + t * (end - start);
    }

    public static MaterialColor HSVToRGB(HSV color)
    {
        var (hue, saturation, value) = color;
        var sector = (int)MathF.Floor(hue / 60f);
        var position = hue / 60.0 - Math.Floor(hue / 60.0);
        var full = value * 2.55f;

        var v = Part(full);
        var p = Part(full * (1 - saturation / 100f));
        var q = Part((1 - position * saturation / 100) * full);
        var t = Part((1 - (1 - position) * saturation / 100) * full);
        return (sector % 6) switch
        {
            0 => new(v, t, p),
            1 => new(q, v, p),
            2 => new(p, v, t),
            3 => new(p, q, v),
            4 => new(t, p, v),
            _ => new(v, p, q),
        };

        // In whole steps of a picture's colours, halves to the even one.
        static float Part(double step) => Convert.ToByte(step) / 255f;
    }
}
