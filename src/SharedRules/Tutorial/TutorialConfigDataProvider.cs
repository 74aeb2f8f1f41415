namespace Velmorin.SharedRules;

/// <summary>The tutorials: what starts each and what its first completion gives.</summary>
public sealed class TutorialConfigDataProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, TutorialData> Tutorials { get; } = [];

    public override string SheetName => "Tutorial";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Tutorials.Clear();
        data.ReadEach("id", "[TutorialConfigDataProvider] error in id:[{0}], Exception:[{1}]", Add);
    }

    void Add(SheetRow row)
    {
        var id = row.OptionalText("id");
        if (id.Length == 0)
        {
            LogUtil.LogError(this, "Missing id field, skipping", memberName: nameof(FillFromSheetData));
        }
        else if (Tutorials.ContainsKey(id))
        {
            LogUtil.LogError(this, $"Duplicate id {id}, skipping", memberName: nameof(FillFromSheetData));
        }
        else
        {
            Tutorials.Add(id, new TutorialData(
                id,
                row.Text("start_trigger").Split(',', StringSplitOptions.TrimEntries).ToList(),
                bool.TryParse(row.OptionalText("repeatable"), out var repeatable) && repeatable,
                row.OptionalUnlock(),
                row.Rewards("reward_types", "reward_ids", "reward_values",
                    i => LogUtil.LogError(this, $"Missing reward data for tutorial {id} reward {i}", memberName: nameof(FillFromSheetData)))));
        }
    }
}

/// <param name="StartTriggers">Any of them starts the tutorial.</param>
/// <param name="Repeatable">It may start again after it was completed.</param>
/// <param name="Rewards">For the first completion.</param>
public sealed record TutorialData(
    string Id, List<string> StartTriggers, bool Repeatable, BinaryQuest BinaryUnlock, List<RewardBase> Rewards);
