namespace Velmorin.SharedRules;

/// <summary>Everything that one run of an event can give, and how likely it is.</summary>
public abstract class EventRewardSet
{
    public int Id { get; init; }
}

/// <summary>The sheet of one type of event: a reward set in each row. A row with a faulty number is logged and left out.</summary>
public abstract class RewardSetsConfigProvider<TSet> : IConfigDataProvider where TSet : EventRewardSet
{
    const string IdColumn = "reward_set_id";

    /// <summary>In the order of the sheet.</summary>
    public List<TSet> RewardSets { get; private set; } = [];

    public TSet? Find(int id) => RewardSets.Find(set => set.Id == id);

    /// <summary>The set that the event names, or the first of those.</summary>
    public TSet? FindFor(MicrotransactionEventConfigData row) => PairCells.Number(row.event_data.Split(',')[0], out var id) ? Find(id) : null;

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        RewardSets = [];
        foreach (var row in data.Select((cells, index) => new RewardSetRow(this, cells, index)))
        {
            if (!row.TryNumber(IdColumn, out int id)) continue;
            if (Find(id) is not null) row.ReportCell("duplicate", IdColumn);
            else if (Read(id, row) is { } set) RewardSets.Add(set);
        }
    }

    /// <summary>Null to leave the row out.</summary>
    private protected abstract TSet? Read(int id, RewardSetRow row);
}
