using static Velmorin.Client.Ui.Colors;

namespace Velmorin.Client.Ui;

/// <summary>The bright colours of a <see cref="Showcase"/> in which something is for sale.</summary>
public static class Lights
{
    public static readonly Tone Lagoon = Of(0x5CD0C4, 0x1B7083), Sky = Of(0x6CCBE3, 0x2F62B0), Indigo = Of(0x9496EE, 0x4A44A8),
        Violet = Of(0xC08AE6, 0x6C34A0), Pink = Of(0xF08CBA, 0xB8428A), Sunset = Of(0xF7A52C, 0xE5602F),
        Night = Of(0x6C7CE0, 0x282478), Gold = Of(0xFFD45C, 0xE8732A);

    static readonly Tone[] rainbow = [Lagoon, Sky, Indigo, Violet, Pink, Sunset];

    /// <summary>For things that stand side by side.</summary>
    public static Tone InTurn(int index) => rainbow[index % rainbow.Length];

    static Tone Of(uint top, uint bottom) => Tone.Sea with { Showcase = new(Hex(top), Hex(bottom)), Light = Hex(top) };
}
