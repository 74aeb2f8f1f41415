namespace Velmorin.SharedRules;

/// <summary>Characters and other things that event resources buy.</summary>
public sealed class SummonConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<int, SummonConfigData> summons = [];

    public override string SheetName => "Summon";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        summons = data.ByNumber(row => new SummonConfigData
        {
            Id = row.Int("id"),
            Type = row.Text("type"),
            PriceResourceType = row.Text("price_resource"),
            Reward = new RewardBase(row.Text("reward_type"), row.Text("reward_id"), row.Text("reward_value")),
        });
    }
}

public sealed class SummonConfigData
{
    public int Id;
    public string Type = "";
    public string PriceResourceType = "";
    public RewardBase Reward = new();
}
