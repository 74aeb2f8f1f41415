namespace Velmorin.SharedRules;

public sealed class Match3ServerData
{
    public Guid ActivityGuid;
    public ulong Score;
    public ulong MaxScore;

    /// <summary>1, 8 or 16.</summary>
    public ulong Multiplicator = 1;

    /// <summary>The board by column from the left, then row from the bottom; absent until the first start.</summary>
    public Cell[][]? Grid;

    /// <summary>The current task of each multiplicator, by its number as text.</summary>
    public SortedTextMap<Match3TasksServerData> Tasks = new();
}

public sealed class Match3TasksServerData
{
    public int Id;

    /// <summary>Balls collected, by the colours that the task asks for.</summary>
    public SortedTextMap<ulong> Progress = new();

    /// <summary>Moves made on this task.</summary>
    public ulong Step;
}
