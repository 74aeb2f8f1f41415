namespace Velmorin.SharedRules;

/// <summary>The events that the server schedules.</summary>
public sealed class ServerActivitiesConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, ServerActivitiesConfigData> activities = [];

    public override string SheetName => "ServerActivities";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        activities = data.ById(row => new ServerActivitiesConfigData
        {
            id = row.Text("id"),
            activity_name = row.Text("activity_name"),
            group = row.Text("group"),
            sub_group = row.OptionalText("sub_group"),
            claim_rewards_duration = row.Int("claim_rewards_duration", 0),
            stay_server_live = row.Bool("stay_server_live", false),
        });
    }
}

public sealed class ServerActivitiesConfigData
{
    public string id = "";
    public string activity_name = "";
    public string group = "";
    public string sub_group = "";

    /// <summary>Seconds at the end in which only rewards are claimed and nothing counts any more.</summary>
    public int claim_rewards_duration;

    /// <summary>Each game server keeps its own leaderboard even when several take part.</summary>
    public bool stay_server_live;
}
