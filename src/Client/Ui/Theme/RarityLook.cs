using static Velmorin.Client.Ui.Colors;

namespace Velmorin.Client.Ui;

/// <summary>How a rarity is painted. Its letters always stand beside the colours.</summary>
/// <param name="Edge">Below a card.</param>
/// <param name="Tag">Behind the letters.</param>
public sealed record RarityLook(Fill Fill, SKColor Edge, SKColor Tag, Ornament? Ornament = null, bool Sweeps = false)
{
    static readonly StarRays rays = new(12, White.WithAlpha(71), White.WithAlpha(166));

    static readonly RarityLook n = new(Slanted(0xB9C4C6, 0x7F9197), Hex(0x7F9197), Hex(0x7F9197));
    static readonly RarityLook r = new(Slanted(0x6CCBE3, 0x2E8FB4), Hex(0x2E8FB4), Hex(0x2E8FB4));
    static readonly RarityLook sr = new(Slanted(0xC08AE6, 0x8549B8), Hex(0x8549B8), Hex(0x8549B8));
    static readonly RarityLook ssr = new(Slanted(0xFFD45C, 0xE8912A), Hex(0xE8912A), Hex(0xE8912A), rays);
    static readonly RarityLook ur = new(new(Hex(0xFFC94D), Hex(0xC93A9A), 160, Hex(0xFF6B5E), 0.45f), Hex(0xE0336A), Hex(0xD93A6E), rays, Sweeps: true);

    public static RarityLook Of(FellowRarity rarity) => rarity switch
    {
        FellowRarity.R => r,
        FellowRarity.SR or FellowRarity.SRp => sr,
        FellowRarity.SSR or FellowRarity.SSRp => ssr,
        FellowRarity.UR or FellowRarity.URp => ur,
        _ => n,
    };

    static Fill Slanted(uint from, uint to) => new(Hex(from), Hex(to), 160);
}
