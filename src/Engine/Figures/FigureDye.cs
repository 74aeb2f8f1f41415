using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Gives a colour its place in another range of shades: it lies between the new ends where it lay between the old ones.
/// A plain colour dyes everything in that colour.
/// </summary>
public readonly record struct FigureDye(SKColor FromDark, SKColor FromLight, SKColor Dark, SKColor Light)
{
    public static implicit operator FigureDye(SKColor colour) => new(colour, colour, colour, colour);

    public SKColor Of(SKColor colour)
    {
        float r = FromLight.Red - FromDark.Red, g = FromLight.Green - FromDark.Green, b = FromLight.Blue - FromDark.Blue;
        float length = r * r + g * g + b * b;
        float at = length == 0 ? 1 : ((colour.Red - FromDark.Red) * r + (colour.Green - FromDark.Green) * g + (colour.Blue - FromDark.Blue) * b) / length;
        at = Math.Clamp(at, 0, 1);
        return new(Between(Dark.Red, Light.Red), Between(Dark.Green, Light.Green), Between(Dark.Blue, Light.Blue));

        byte Between(byte dark, byte light) => (byte)MathF.Round(dark + (light - dark) * at);
    }
}
