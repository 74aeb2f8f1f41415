/*
 * Draws a tile of the merge board as a picture with its level in the corner; setting Value changes
 * both together.
 */
namespace Velmorin.Client.Features;

/// <summary>A find with its level in the corner.</summary>
public sealed class CellTileMerge : PuzzlePiece
{
    readonly Picture image = new();
    readonly Label number;

    public CellTileMerge(float size)
    {
        // The measures below are for a tile of 160: at size 80 the scale is 0.5 and the text size
        // 12.5.
        var scale = size / 160;
        this.Sized(size, size);
        number = new Label(Texts.Strong(25 * scale, Colors.Ink).InMiddle());
        Add(image.Fill(), number.AtCenter(53 * scale, -45 * scale, 50 * scale));
    }

    /// <summary>Its level.</summary>
    public int Value
    {
        get;
        set => (field, image.Address, number.Text) = (value, AddressOf(value), value.Digits());
    }

    public static string AddressOf(int level) => $"i_tile_merge_cell_{level.Digits()}";
}
