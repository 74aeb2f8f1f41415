/*
 * Names the edge tiles slide to; TileMerge.PlaceIn maps it to cells.
 */
namespace Velmorin.SharedRules;

public enum TileMergeMoveDirection
{
    Up = 0,
    Down = 1,
    Left = 2,
    Right = 3,
}
