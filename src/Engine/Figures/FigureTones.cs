using System.Globalization;
using System.Text.Json;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>Makes every shade of a figure from the few colours of its recipe.</summary>
internal sealed class FigureTones
{
    readonly Dictionary<string, Dictionary<string, Tone>> toneOf = [];
    readonly Dictionary<string, SKColor> defaults;

    public FigureTones(JsonElement kit)
    {
        var sets = kit.GetProperty("tones").EnumerateObject().ToDictionary(set => set.Name,
            set => set.Value.EnumerateObject().ToDictionary(tone => tone.Name, tone => Tone.Read(tone.Value)));
        foreach (var channel in kit.GetProperty("toneSet").EnumerateObject()) toneOf[channel.Name] = sets[channel.Value.GetString()!];
        defaults = ReadColours(kit.GetProperty("defaults"));
    }

    /// <summary>The colour of "#rrggbb", "hair" or "hair.shade".</summary>
    public SKColor Colour(string token, IReadOnlyDictionary<string, SKColor> colours)
    {
        if (token[0] == '#') return Parse(token);
        int dot = token.IndexOf('.');
        var channel = dot < 0 ? token : token[..dot];
        var colour = colours.TryGetValue(channel, out var own) ? own : defaults[channel];
        return dot < 0 ? colour : toneOf[channel][token[(dot + 1)..]].Of(colour);
    }

    public static Dictionary<string, SKColor> ReadColours(JsonElement colours) =>
        colours.EnumerateObject().ToDictionary(c => c.Name, c => Parse(c.Value.GetString()!));

    public static SKColor Parse(string hex) => new(0xff000000 | uint.Parse(hex.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture));

    /// <summary>Either the base colour multiplied by (r, g, b), or blended towards it by <c>Amount</c>.</summary>
    readonly record struct Tone(float R, float G, float B, float Amount)
    {
        public static Tone Read(JsonElement t) =>
            new(t[1].GetSingle(), t[2].GetSingle(), t[3].GetSingle(), t[0].GetString() == "mix" ? t[4].GetSingle() : -1);

        public SKColor Of(SKColor c) => Amount < 0
            ? new(Byte(c.Red * R), Byte(c.Green * G), Byte(c.Blue * B))
            : new(Mix(c.Red, R), Mix(c.Green, G), Mix(c.Blue, B));

        byte Mix(byte from, float to) => Byte(from * (1 - Amount) + to * 255 * Amount);
        static byte Byte(float value) => (byte)Math.Clamp(MathF.Round(value), 0, 255);
    }
}
