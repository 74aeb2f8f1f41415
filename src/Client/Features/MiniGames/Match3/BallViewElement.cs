/*
 * Draws one piece of the match-three board from a cell: a coloured ball as a single picture, or a
 * special as a glow, an icon and two sparks. The look is settled in the constructor, so a changed
 * cell needs a new element.
 */
namespace Velmorin.Client.Features;

/// <summary>A ball, or a special that glows and twinkles.</summary>
public sealed class BallViewElement : PuzzlePiece
{
    const float BallSize = 116;

    public BallViewElement(Cell cell, ulong multiplicator)
    {
        (Color, Special) = (cell.Color, cell.Special);
        this.Sized(BallSize, BallSize);
        // A cell with a colour is drawn as a ball and ends here; a Special set beside the colour
        // would be kept but not drawn.
        if (Color is { } color)
        {
            Add(new Picture(AddressOf(Match3.NameOf(color), multiplicator)).Fill());
            return;
        }
        Add(new Glow(BallSize * 1.4f, Colors.LightGold), new Picture(Special == Match3.SpecialType.Bomb ? "i_bomb_type" : "i_rocket_type").Fill());
        Add(new Twinkle(34, seconds: 0.7).AtCenter(-42, 42), new Twinkle(24, seconds: 0.9).AtCenter(46, -36));
    }

    public Match3.BallColor? Color { get; }

    public Match3.SpecialType Special { get; }

    /// <summary>Of what flies when it bursts.</summary>
    public SKColor ChipColor => Color switch
    {
        Match3.BallColor.Red => Colors.Coral,
        Match3.BallColor.Green => Colors.Leaf,
        Match3.BallColor.Blue => Colors.Lagoon,
        _ => Colors.Gold,
    };

    /// <summary>
    /// Lowered by the invariant culture, so the address does not depend on the language of the
    /// device.
    /// </summary>
    public static string AddressOf(string color, ulong multiplicator) => $"i_{color.ToLowerInvariant()}_type_{multiplicator.Digits()}";
}
