namespace Velmorin.LocalServer;

/// <summary>
/// The server's calendar of events. It follows the sheet from the day on which the server opened; a stored plan takes
/// the place of a row's own.
/// </summary>
public sealed partial class ActivitySchedule(GameServer server) : ServerFeature(server)
{
    /// <summary>How many runs of each activity the history names.</summary>
    const int RunsRemembered = 10;

    // The rules ask with nearly every command, so a list is kept until a run starts or ends.
    readonly Dictionary<string, (DateTime From, DateTime Until, ServerActivitiesResponseDTO List)> lists = [];

    public override IReadOnlyList<string> Schema =>
    [
        "CREATE TABLE activity_calendar (opened TEXT NOT NULL)",
        """
        CREATE TABLE activity_plans (id TEXT PRIMARY KEY, first_start TEXT NOT NULL, length INTEGER NOT NULL, period INTEGER NOT NULL,
            runs INTEGER NOT NULL, cross_server INTEGER NOT NULL)
        """,
    ];

    ServerActivitiesConfigProvider Rows => Config<ServerActivitiesConfigProvider>();

    public override void Map(GameApi api)
    {
        Db.RolledBack += lists.Clear;
        api.Get(ActivitiesPaths.Activities, _ => ListAt(Caller.ServerName, Now));
    }

    public override RulesStores AddStores(RulesStores stores) => stores with { Activities = new Provider(this) };

    public override void OnLoad(VelmorinGameProfile profile) => Opened();

    /// <summary>For each row the run that is under way, else the next.</summary>
    public ServerActivitiesResponseDTO ListAt(string serverName, DateTime time)
    {
        if (lists.TryGetValue(serverName, out var kept) && kept.From <= time && time < kept.Until) return kept.List;
        var list = new ServerActivitiesResponseDTO();
        foreach (var plan in Plans())
        {
            if (plan.Current(time) is { } run) list.Activities.Add(Describe(plan, run, serverName));
            if (plan.Begun(time) is > 0 and var count) list.History.Add(History(plan, count));
        }
        lists[serverName] = (time, new ServerActivityList(list, Rows, time).NextChange, list);
        return list;
    }

    /// <summary>A run that is listed, or the last that has ended of its row.</summary>
    public ServerActivityResponseDTO? Find(Guid guid, string serverName) =>
        ListAt(serverName, Now).Activities.Find(run => run.Guid == guid) ?? Plans()
            .SelectMany(plan => new[] { plan.Begun(Now) - 1, plan.Begun(Now) - 2 }
                .Where(run => run >= 0 && plan.GuidOf(run) == guid).Select(run => Describe(plan, run, serverName)))
            .FirstOrDefault();

    /// <summary>From now on the activity follows this plan, also after a restart.</summary>
    public void Replan(RunPlan plan) => Server.Run(() =>
    {
        Db.Execute($"""
            INSERT OR REPLACE INTO activity_plans VALUES
            ({plan.Id}, {plan.FirstStart}, {plan.Length.Ticks}, {plan.Period.Ticks}, {plan.Runs}, {plan.IsCrossServer})
            """);
        lists.Clear();
    });

    List<RunPlan> Plans()
    {
        var opened = Opened();
        var stored = Db.All($"SELECT id, first_start, length, period, runs, cross_server FROM activity_plans", row => new RunPlan(
            row.GetString(0), row.GetString(1).ToDateTimeISOFormat(), new(row.GetInt64(2)), new(row.GetInt64(3)), row.GetInt32(4), row.GetBoolean(5)));
        return [.. Rows.activities.Values.Select(row => stored.Find(plan => plan.Id == row.id) ?? RunPlan.Of(row, opened))];
    }

    /// <summary>The day before the first visit, so that what runs from the opening has begun by then.</summary>
    DateTime Opened()
    {
        if (Db.First($"SELECT opened FROM activity_calendar", row => row.GetString(0)) is { } day) return day.ToDateTimeISOFormat();
        var opened = Now.Date.AddDays(-1);
        Db.Execute($"INSERT INTO activity_calendar VALUES ({opened})");
        return opened;
    }

    ServerActivityResponseDTO Describe(RunPlan plan, int run, string serverName) => new()
    {
        Id = plan.Id,
        Guid = plan.GuidOf(run),
        ActivityName = Rows.activities[plan.Id].activity_name,
        StartedAt = plan.StartOf(run).ToISOFormat(),
        FinishedAt = plan.EndOf(run).ToISOFormat(),
        Servers = plan.IsCrossServer ? [.. ServerMeta.ServerNames.Chunk(2).First(pair => pair.Contains(serverName))] : [serverName],
    };

    ServerActivityHistoryDTO History(RunPlan plan, int count) => new()
    {
        Id = plan.Id,
        ActivityName = Rows.activities[plan.Id].activity_name,
        Count = count,
        Events =
        [
            .. Enumerable.Range(0, count).TakeLast(RunsRemembered)
                .Select(run => new ServerActivityHistoryEventDTO { Guid = plan.GuidOf(run), FinishedAt = plan.EndOf(run).ToISOFormat() }),
        ],
    };

    /// <summary>A command finds the runs of its own time, as it did on the client, however late its batch arrives.</summary>
    sealed class Provider(ActivitySchedule schedule) : ServerActivitiesProviderBase
    {
        DateTime Time => schedule.Server.Rules.Clock.UtcNow;

        public override IServerActivitiesRankingRepositoriesCollection ServerActivitiesRankingRepositoriesCollection =>
            schedule.Server.Rules.Stores.ActivityRankings;

        public override Task<ServerActivitiesResponseDTO?> GetServerActivities(string serverName) =>
            Task.FromResult<ServerActivitiesResponseDTO?>(schedule.ListAt(serverName, Time));

        protected override ServerActivityList ListOf(string serverName) => new(schedule.ListAt(serverName, Time), schedule.Rows, Time);
    }
}
