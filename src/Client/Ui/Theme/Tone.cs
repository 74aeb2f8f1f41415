using static Velmorin.Client.Ui.Colors;

namespace Velmorin.Client.Ui;

/// <summary>The colour family of a part: sea for most things, rose for the family and the heart, violet for events and chance.</summary>
/// <param name="Head">A panel's head; its lower colour is also that of the scallops and of the words on tabs.</param>
/// <param name="Chosen">A chosen tab.</param>
/// <param name="Box">A dark box.</param>
/// <param name="Showcase">Behind a thing on show, with its <paramref name="Light"/>.</param>
/// <param name="Soft">A pale card or disc, over its <paramref name="SoftEdge"/>.</param>
public sealed record Tone(Fill Head, Fill Chosen, Fill Box, Fill Showcase, SKColor Light, SKColor Soft, SKColor SoftEdge)
{
    public static readonly Tone Sea = new(Colors.Head, Down(0x2B9CA4, 0x1B7083), Down(0x17505F, 0x0C2E40), Down(0x2FA3AC, 0x12505B),
        Hex(0x5FE0CF), Hex(0xBFE9E3), Hex(0x7FBDB9));

    public static readonly Tone Rose = new(Down(0xE0708C, 0xA83A62), Down(0xE87C96, 0xC04870), Down(0x5E2449, 0x3A1430), Down(0xF08A8A, 0x8E3566),
        Hex(0xFFD0A8), Hex(0xFFDADD), Hex(0xEDB0B8));

    public static readonly Tone Violet = new(Down(0x8F5CC4, 0x4B2C86), Down(0xA070D4, 0x6C43A8), Down(0x43287A, 0x271650), Down(0x8F5CC4, 0x4B2C86),
        Hex(0xF2C4F0), Hex(0xE4D4F7), Hex(0xB79BDB));

    public SKColor Dark => Head.To;

    static Fill Down(uint from, uint to) => new(Hex(from), Hex(to));
}
