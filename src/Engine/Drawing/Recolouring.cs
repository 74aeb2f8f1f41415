using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// Gives parts of a picture other colours. A colour map of the same shape says how far a pixel belongs to the channels R,
/// G and B. For each channel the material names a range of colours, from dark to light, as the picture has them and as
/// they shall be. Made once and kept: the loop over the pixels takes as long as a few frames.
/// </summary>
public static class Recolouring
{
    const int Steps = 256;

    // Shades a little beyond both ends of the range exist too: highlights and deep folds.
    const float Beyond = 0.5f;

    static readonly string[] channels = ["R", "G", "B"];

    public static SKImage Recolour(SKImage picture, SKImage colorMap, Material material)
    {
        var info = new SKImageInfo(picture.Width, picture.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul);
        using var pixels = new SKBitmap(info);
        using var map = new SKBitmap(info);
        picture.ReadPixels(info, pixels.GetPixels(), pixels.RowBytes);
        using (var canvas = new SKCanvas(map)) canvas.DrawImage(colorMap, new SKRect(0, 0, info.Width, info.Height), Sampling.Smooth);

        var ranges = channels.Select(channel => new Range(material, channel)).ToArray();
        var colors = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        var shares = MemoryMarshal.Cast<byte, uint>(map.GetPixelSpan());
        for (var i = 0; i < colors.Length; i++)
        {
            var share = shares[i];
            if ((share & 0x00FFFFFF) == 0 || colors[i] >> 24 == 0) continue;
            var (red, green, blue) = ((colors[i] >> 16) & 255, (colors[i] >> 8) & 255, colors[i] & 255);
            float r = red, g = green, b = blue;
            for (var channel = 0; channel < 3; channel++)
            {
                var part = ((share >> (16 - channel * 8)) & 255) / 255f;
                if (part == 0) continue;
                var to = ranges[channel].After(red, green, blue);
                r += (to.Red * 255 - red) * part;
                g += (to.Green * 255 - green) * part;
                b += (to.Blue * 255 - blue) * part;
            }
            colors[i] = (colors[i] & 0xFF000000) | (Byte(r) << 16) | (Byte(g) << 8) | Byte(b);
        }
        pixels.SetImmutable();
        using var changed = SKImage.FromBitmap(pixels);
        using var surface = Images.NewSurface(info.Width, info.Height);
        surface.Canvas.DrawImage(changed, 0, 0, Sampling.Exact);
        return surface.Snapshot();
    }

    static uint Byte(float value) => (uint)Math.Clamp(value + 0.5f, 0, 255);

    /// <summary>One channel's new colours, looked up by how light the old colour is within the old range.</summary>
    sealed class Range
    {
        readonly SKColorF from;
        readonly SKColorF way;
        readonly float scale;
        readonly SKColorF[] after = new SKColorF[Steps];

        public Range(Material material, string channel)
        {
            from = material.GetColor($"_{channel}BeforeMin");
            way = Minus(material.GetColor($"_{channel}BeforeMax"), from);
            var length = way.Red * way.Red + way.Green * way.Green + way.Blue * way.Blue;
            scale = length > 1e-6f ? 1 / length : 0;

            var (min, max) = (material.GetColor($"_{channel}AfterMin"), material.GetColor($"_{channel}AfterMax"));
            var light = material.GetNumber($"_{channel}HighlightStrength");
            var shadow = material.GetNumber($"_{channel}ShadowStrength");
            for (var i = 0; i < Steps; i++)
            {
                var t = i / (Steps - 1f) * (1 + 2 * Beyond) - Beyond;
                var color = Mix(min, max, Math.Clamp(t, 0, 1));
                if (t > 1) color = Mix(color, new SKColorF(1, 1, 1), Math.Clamp((t - 1) * light, 0, 1));
                if (t < 0) color = Mix(color, new SKColorF(0, 0, 0), Math.Clamp(-t * shadow, 0, 1));
                after[i] = color;
            }
        }

        public SKColorF After(uint red, uint green, uint blue)
        {
            var t = ((red / 255f - from.Red) * way.Red + (green / 255f - from.Green) * way.Green + (blue / 255f - from.Blue) * way.Blue) * scale;
            return after[(int)(Math.Clamp((t + Beyond) / (1 + 2 * Beyond), 0, 1) * (Steps - 1) + 0.5f)];
        }

        static SKColorF Minus(SKColorF a, SKColorF b) => new(a.Red - b.Red, a.Green - b.Green, a.Blue - b.Blue);

        static SKColorF Mix(SKColorF a, SKColorF b, float t) =>
            new(a.Red + (b.Red - a.Red) * t, a.Green + (b.Green - a.Green) * t, a.Blue + (b.Blue - a.Blue) * t);
    }
}
