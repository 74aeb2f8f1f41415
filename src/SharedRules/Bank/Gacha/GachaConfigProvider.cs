namespace Velmorin.SharedRules;

public sealed class GachaConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, GachaConfigData> gachas = [];

    public override string SheetName => "Gacha";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        gachas = data.ById(row => new GachaConfigData
        {
            id = row.Text("id"),
            price_resource_type = row.Text("price_resource_type"),
            guaranteed_reward = row.Text("guaranteed_reward").Split(':')[0],
        });
    }
}

public sealed class GachaConfigData
{
    public string id = "";

    /// <summary>What a draw costs.</summary>
    public string price_resource_type = "";

    /// <summary>The resource that many draws are sure to bring; empty for none.</summary>
    public string guaranteed_reward = "";
}
