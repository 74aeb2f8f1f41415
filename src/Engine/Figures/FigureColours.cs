using SkiaSharp;

namespace Velmorin.Engine.Figures;

/// <summary>The three colours that a player may choose; null leaves the recipe's own.</summary>
public readonly record struct FigureColours(SKColor? Hair = null, SKColor? Outfit = null, SKColor? Accessories = null)
{
    /// <summary>
    /// A base colour turned to another hue (0 to 360) and made darker or lighter (-1 to 1),
    /// kept within what looks natural for hair and cloth.
    /// </summary>
    public static SKColor Recolour(SKColor colour, float hue, float value)
    {
        float max = Math.Max(colour.Red, Math.Max(colour.Green, colour.Blue)) / 255f;
        float min = Math.Min(colour.Red, Math.Min(colour.Green, colour.Blue)) / 255f;
        float light = (max + min) / 2;
        float strength = max == min ? 0 : (max - min) / (1 - Math.Abs(2 * light - 1));
        strength = Math.Clamp(strength, .32f, .58f);
        light = Math.Clamp(light + value * .3f, .14f, .9f);
        float reach = strength * Math.Min(light, 1 - light);
        return new(Channel(0), Channel(8), Channel(4));

        byte Channel(int n)
        {
            float k = (n + hue / 30) % 12;
            return (byte)MathF.Round((light - reach * Math.Max(-1, Math.Min(Math.Min(k - 3, 9 - k), 1))) * 255);
        }
    }

    /// <summary>
    /// Moves a colour from one range of shades into another: it lies between the new ends where it lay between the old ones.
    /// </summary>
    public static SKColor Move(SKColor colour, SKColor fromDark, SKColor fromLight, SKColor toDark, SKColor toLight)
    {
        float r = fromLight.Red - fromDark.Red, g = fromLight.Green - fromDark.Green, b = fromLight.Blue - fromDark.Blue;
        float length = r * r + g * g + b * b;
        float at = length == 0 ? 1 : ((colour.Red - fromDark.Red) * r + (colour.Green - fromDark.Green) * g + (colour.Blue - fromDark.Blue) * b) / length;
        at = Math.Clamp(at, 0, 1);
        return new(Between(toDark.Red, toLight.Red), Between(toDark.Green, toLight.Green), Between(toDark.Blue, toLight.Blue));

        byte Between(byte dark, byte light) => (byte)MathF.Round(dark + (light - dark) * at);
    }

    /// <summary>Puts the chosen colours over those of a recipe. Brows go with the hair, a little darker.</summary>
    internal Dictionary<string, SKColor> Over(IReadOnlyDictionary<string, SKColor> recipe)
    {
        var colours = new Dictionary<string, SKColor>(recipe);
        if (Hair is { } hair)
        {
            colours["hair"] = hair;
            colours["brow"] = new((byte)(hair.Red * .78f), (byte)(hair.Green * .71f), (byte)(hair.Blue * .76f));
        }
        if (Outfit is { } outfit) colours["outfit"] = outfit;
        if (Accessories is { } accessories) colours["acc"] = accessories;
        return colours;
    }
}
