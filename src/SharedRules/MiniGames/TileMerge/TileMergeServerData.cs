namespace Velmorin.SharedRules;

public sealed class TileMergeServerData
{
    public Guid ActivityGuid;
    public bool IsGameOver;
    public ulong Score;
    public ulong MaxScore;

    /// <summary>The best score of any game; never reset.</summary>
    public ulong MaxScoreEver;

    /// <summary>1, 4 or 8.</summary>
    public ulong Multiplicator = 1;

    /// <summary>Tile levels by row from the top, then column; absent until the first start.</summary>
    public int[][]? Grid;
}
