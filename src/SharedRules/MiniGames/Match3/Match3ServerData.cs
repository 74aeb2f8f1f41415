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

    /// <summary>That of the current multiplicator.</summary>
    public Match3TasksServerData? FindTask() => Tasks.GetValueOrDefault(GetTaskKey());

    public void SetTask(Match3TasksConfigData row) =>
        Tasks[GetTaskKey()] = new() { Id = row.Id, Progress = new(row.tasks_name.Select(color => KeyValuePair.Create(color, 0UL))) };

    string GetTaskKey() => Multiplicator.ToString(CultureInfo.InvariantCulture);
}

public sealed class Match3TasksServerData
{
    public int Id;

    /// <summary>Balls collected, by the colours that the task asks for.</summary>
    public SortedTextMap<ulong> Progress = new();

    /// <summary>Moves made on this task.</summary>
    public ulong Step;
}
