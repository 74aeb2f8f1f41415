namespace Velmorin.SharedRules;

public sealed class GameBlockSlideServerData
{
    public Guid ActivityGuid;

    /// <summary>True while a game is in progress, whatever its name says: stored profiles rely on it.</summary>
    public bool IsGameOver;
    public ulong Score;

    /// <summary>The best score of one game in the current run of the activity.</summary>
    public ulong MaxScoreTasks;

    /// <summary>All points of the current run of the activity.</summary>
    public ulong MaxScore;

    /// <summary>The board by row from the bottom, then column: 0 empty, -1 a gift, else the id of a block.</summary>
    public int[][]? Grid;

    /// <summary>The line that enters the board next.</summary>
    public int[]? GridPredicted;

    /// <summary>The id of the next block.</summary>
    public int Id;

    /// <summary>The row of the lines sheet to deal next; 0 for none yet.</summary>
    public int IdPredicted;

    public bool IsRunning() => IsGameOver;
}
