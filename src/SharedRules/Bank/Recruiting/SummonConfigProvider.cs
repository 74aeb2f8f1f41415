namespace Velmorin.SharedRules;

/// <summary>The characters that can be recruited for a fixed price.</summary>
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
            PriceValue = row.UInt64("price_value"),
            PriceValueEvent = row.OptionalUInt64("price_value_event"),
            Reward = new RewardBase(row.Text("reward_type"), row.Text("reward_id"), row.Text("reward_value")),
            Unlock = row.OptionalUnlock(),
            ShowBinaryUnlock = row.ShowUnlock(),
        });
    }
}

public sealed class SummonConfigData
{
    public int Id;

    /// <summary>The kind of offer, which decides where it is sold.</summary>
    public string Type = "";
    public string PriceResourceType = "";
    public ulong PriceValue;

    /// <summary>The price while an event runs whose big reward is this character.</summary>
    public ulong PriceValueEvent;
    public RewardBase Reward = new();

    /// <summary>The condition for buying.</summary>
    public BinaryQuest Unlock = new();
    public BinaryQuest ShowBinaryUnlock = new();
}
