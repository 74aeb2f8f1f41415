namespace Velmorin.SharedRules;

/// <summary>The events that the server schedules.</summary>
public sealed class ServerActivitiesConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, ServerActivitiesConfigData> activities = [];

    /// <summary>In the order of their first rows.</summary>
    public List<string> groups = [];

    public override string SheetName => "ServerActivities";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        activities = data.ById(row => new ServerActivitiesConfigData(row));
        groups = activities.Values.Select(activity => activity.group).Distinct().ToList();
    }
}

public sealed class ServerActivitiesConfigData : ActivityConfigData
{
    /// <summary>Shared by the variants of one event.</summary>
    public readonly string group;

    /// <summary>Seconds at the end in which only rewards are claimed and nothing counts any more.</summary>
    public readonly int claim_rewards_duration;
    public readonly int server_lifetime;
    public readonly bool has_cross_server;

    /// <summary>Each game server keeps its own leaderboard even when several take part.</summary>
    public readonly bool stay_server_live;

    public ServerActivitiesConfigData(SheetRow row) : base(row)
    {
        group = row.Text("group");
        duration = row.Int("duration");
        server_lifetime = row.Int("server_lifetime", 0);
        claim_rewards_duration = row.Int("claim_rewards_duration", 0);
        has_cross_server = row.Bool("has_cross_server", false);
        stay_server_live = row.Bool("stay_server_live", false);
        if (activityDayType == ActivityDayType.Dow) dayOfWeek = row.Enum<DayOfWeek>("start_day_type");
    }
}
