/*
 * Places four pieces of the given game at fixed spots and moves each on its own sine wave. The
 * spot's index picks the piece as well as its speed and phase, and a new Show replaces the old
 * pieces.
 */
using GameType = Velmorin.SharedRules.GameEventConfigData.GameType;

namespace Velmorin.Client.Features;

/// <summary>Four pieces of a game that bob around its host, never in step.</summary>
public sealed class FloatingPieces : Node
{
    const float Bob = 8;

    static readonly (Vector2 Place, float Size, float Turn)[] spots =
        [(new(-350, 170), 170, 12), (new(300, 270), 190, -10), (new(-360, -110), 140, -9), (new(330, -160), 140, 10)];

    public void Show(GameType game)
    {
        // Goes through a copy, because destroying a child changes the list.
        foreach (var old in Children.ToList()) old.DestroyNow();
        foreach (var (index, (place, size, turn)) in spots.Index())
        {
            var piece = PieceOf(game, index, size);
            piece.Rotation = turn;
            // Index 0 swings at 1.6 and index 3 at 2.29, with different starting points, so they
            // drift apart.
            Add(piece.Moved(time => piece.Position = place + new Vector2(0, Bob * (float)Math.Sin(time * (1.6 + 0.23 * index) + index))));
        }
    }

    /// <summary>
    /// The index must be 0 to 3. Games not named here get planks, where a size of 140 gives 182 by
    /// 91.
    /// </summary>
    static Node PieceOf(GameType game, int index, float size) => game switch
    {
        GameType.tilemerge => new CellTileMerge(size) { Value = new[] { 13, 16, 7, 5 }[index] },
        GameType.match3 => new Picture(BallViewElement.AddressOf(Match3.NameOf(Match3.AllColors[index]), Match3.MultX1)).Sized(size, size),
        _ => new Picture(BlockViewElement.AddressOf(2, index)).Sized(size * 1.3f, size * 0.65f),
    };
}
