namespace Velmorin.SharedRules;

/// <summary>Rows count from the top.</summary>
public readonly record struct TilePlace(int Row, int Column);

/// <summary>What happens to one tile, as the rules tell it to whoever shows the board.</summary>
public abstract record TileMergeStep
{
    /// <param name="MergedLevel">The level that it makes with the tile there; 0 when it only moves.</param>
    public sealed record Slid(TilePlace From, TilePlace To, int MergedLevel = 0) : TileMergeStep;

    public sealed record Cleared(TilePlace Place) : TileMergeStep;

    public sealed record Added(TilePlace Place, int Level) : TileMergeStep;
}
