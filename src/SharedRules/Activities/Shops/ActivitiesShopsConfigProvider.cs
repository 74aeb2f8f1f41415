namespace Velmorin.SharedRules;

/// <summary>The offers of all shops.</summary>
public sealed class ActivitiesShopsConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, ActivitiesShopConfigData> activitiesShops = [];

    public override string SheetName => "Shops";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        activitiesShops = data.ById(row => new ActivitiesShopConfigData
        {
            id = row.Text("id"),
            activity_name = row.Text("activity_name"),
            activity_group = row.Text("activity_group"),
            visual_group = row.Text("visual_group"),
        });
    }
}

public sealed class ActivitiesShopConfigData
{
    public string id = "";
    public string activity_name = "";
    public string activity_group = "";

    /// <summary>The shelf on which it stands.</summary>
    public string visual_group = "";
}
