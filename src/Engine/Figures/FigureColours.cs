using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>What a player may dye; null leaves the recipe's own colour.</summary>
public readonly record struct FigureColours(FigureDye? Hair = null, FigureDye? Outfit = null, FigureDye? Accessories = null)
{
    /// <summary>
    /// The dyes that a material names: for the channels R (hair), G (outfit) and B (accessories) a range of colours as drawn and
    /// one as wanted. Without a colour map it dyes nothing, as with any picture. Neither does a range that is wanted as it was drawn:
    /// then each outfit keeps its own colour.
    /// </summary>
    public static FigureColours Of(Material material)
    {
        return material.GetTexture("_ColorMap") == null ? default : new(Dye("R"), Dye("G"), Dye("B"));

        FigureDye? Dye(string channel)
        {
            var (drawn, wanted) = (Range($"_{channel}Before"), Range($"_{channel}After"));
            return wanted.Max.Alpha == 0 || wanted == drawn ? null : new FigureDye(drawn.Min, drawn.Max, wanted.Min, wanted.Max);
        }

        (SKColor Min, SKColor Max) Range(string name) => ((SKColor)material.GetColor(name + "Min"), (SKColor)material.GetColor(name + "Max"));
    }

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

    /// <summary>Puts the chosen colours over those of a recipe. Brows go with the hair, a little darker.</summary>
    internal Dictionary<string, SKColor> Over(IReadOnlyDictionary<string, SKColor> recipe)
    {
        var colours = new Dictionary<string, SKColor>(recipe);
        if (Hair is { } hair)
        {
            var dyed = colours["hair"] = hair.Of(colours["hair"]);
            colours["brow"] = new((byte)(dyed.Red * .78f), (byte)(dyed.Green * .7f), (byte)(dyed.Blue * .74f));
        }
        if (Outfit is { } outfit) colours["outfit"] = outfit.Of(colours["outfit"]);
        if (Accessories is { } accessories) colours["acc"] = accessories.Of(colours["acc"]);
        return colours;
    }
}
