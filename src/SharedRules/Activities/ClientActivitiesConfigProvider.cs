namespace Velmorin.SharedRules;

/// <summary>The events that every client starts by its own calendar.</summary>
public sealed class ClientActivitiesConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, ClientActivitiesConfigData> activities = [];

    public override string SheetName => "Activities";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        activities = data.ById(row => new ClientActivitiesConfigData
        {
            id = row.Text("id"),
            activity_name = row.Text("activity_name"),
            sub_group = row.OptionalText("sub_group"),
        });
    }
}

public sealed class ClientActivitiesConfigData
{
    public string id = "";
    public string activity_name = "";
    public string sub_group = "";
}
