/*
 * Reads the match-3 tasks from their sheet and answers what a task needs and pays. A row with
 * faulty lists is logged but still loaded, so its id stays in the sequence that
 * Match3CommandProcessor follows. Goals pairs names with values, IsComplete compares them with the
 * counts that Match3Move keeps, and GetReward picks the pay by multiplicator.
 */
namespace Velmorin.SharedRules;

/// <summary>The orders of the match-3 game: so many balls of some colours in so many moves.</summary>
public sealed class GameMatch3TasksConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<int, Match3TasksConfigData> tasks = [];

    public override string SheetName => "GameTasksMatch3";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data) => tasks = data.ByNumber(Read);

    Match3TasksConfigData Read(SheetRow row)
    {
        var (id, names, values) = (row.Int("id"), row.TextList("tasks_name"), row.IntList("tasks_value"));
        if (names.Count == 0 || values.Count == 0)
        {
            // With either list empty both are emptied, so as a task this row can end only by
            // running out of steps.
            LogUtil.LogError(this, $"in id:{id} tasks_name_array or tasks_value_array is null");
            (names, values) = ([], []);
        }
        else if (names.Count != values.Count)
        {
            // The row stays usable because Goals stops at the shorter list: three names with two
            // values make two goals.
            LogUtil.LogError(this, $"in id:{id} tasks_value_array count {values.Count} != tasks_name_array count {names.Count}");
        }
        return new(id, names, values, row.UInt64("steps"), row.UInt64("reward_count"), row.UInt64("reward_count_x8"), row.UInt64("reward_count_x16"));
    }
}

/// <param name="tasks_name">Colours, in lower case.</param>
/// <param name="tasks_value">How many of each.</param>
/// <param name="steps">Moves allowed.</param>
public sealed record Match3TasksConfigData(int Id, List<string> tasks_name, List<int> tasks_value, ulong steps, ulong reward_count,
    ulong reward_count_x8, ulong reward_count_x16)
{
    public IEnumerable<(string Color, int Target)> Goals => tasks_name.Zip(tasks_value);

    /// <summary>A row without goals is never complete.</summary>
    public bool IsComplete(Match3TasksServerData task) =>
        Goals.Any() && Goals.All(goal => task.Progress.GetValueOrDefault(goal.Color) >= (decimal)goal.Target);

    /// <summary>
    /// Throws for any other multiplicator, so the move handler calls it before the swap, while
    /// nothing has changed yet.
    /// </summary>
    public ulong GetReward(ulong multiplicator) => multiplicator switch
    {
        Match3.MultX1 => reward_count,
        Match3.MultX8 => reward_count_x8,
        Match3.MultX16 => reward_count_x16,
        _ => throw new ArgumentOutOfRangeException(nameof(multiplicator), $"Multiplicator = {multiplicator} error != 1, 8, 16"),
    };
}
