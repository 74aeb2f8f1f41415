using static Velmorin.Client.Ui.Colors;

namespace Velmorin.Client.Ui;

/// <summary>How a temperament is painted. Its sign always stands beside the colours.</summary>
/// <param name="Flat">For small discs.</param>
public sealed record TemperamentLook(Fill Fill, SKColor Flat, string Icon)
{
    static readonly TemperamentLook diligent = new(new(Hex(0x78C46A), Hex(0x4C9A45)), Hex(0x5BAE4F), "hammer-fill");
    static readonly TemperamentLook informed = new(new(Hex(0x5AA9E6), Hex(0x2F78C0)), Hex(0x3A8FD6), "book-open-fill");
    static readonly TemperamentLook brave = new(new(Hex(0xF0785A), Hex(0xD9482F)), Hex(0xE5533D), "shield-fill");
    static readonly TemperamentLook inspiring = new(new(Hex(0xF2A0C4), Hex(0xCF5590)), Hex(0xCF5590), "megaphone-simple-fill");
    static readonly TemperamentLook unfettered = new(new(Hex(0xA880DC), Hex(0x7448B0)), Hex(0x8A5BC7), "feather-fill");

    /// <summary>Null for no temperament.</summary>
    public static TemperamentLook? Of(CoreType type) => type switch
    {
        CoreType.Diligent => diligent,
        CoreType.Informed => informed,
        CoreType.Brave => brave,
        CoreType.Inspiring => inspiring,
        CoreType.Unfettered => unfettered,
        _ => null,
    };
}
