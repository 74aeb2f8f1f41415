namespace Velmorin.Client.Features;

/// <summary>Starts and ends the activities of the client's own calendar. A run lasts until the first check after its end.</summary>
public sealed class ClientActivities(Player player)
{
    readonly List<IClientActivity> features = [];

    public bool Initialized { get; private set; }

    ClientActivitiesConfigProvider Config => player.Table<ClientActivitiesConfigProvider>();

    IEnumerable<ActivityServerData> Runs => player.Profile.ActivitiesData.Activities.Values;

    public void RegisterActivity(IClientActivity feature) => features.Add(feature);

    public void Initialize() => CheckActivities();

    /// <summary>What ends in a check can start again in the same.</summary>
    public void CheckActivities()
    {
        Initialized = true;
        var now = player.Now;
        RefreshEndTimes();
        FinishActivities(now);
        StartActivities(now);
    }

    public ActivityServerData? GetActiveActivity(string? activityName) => Initialized
        ? ActivityUtils.GetActiveClientActivity(activityName, player.Profile, Config)
        : throw new InvalidOperationException("Activities not initialized");

    /// <summary>With a Guid to check: whether that is the running one.</summary>
    public bool HasActiveActivity(string? activityName, out Guid guid, Guid? guidToCheck = null)
    {
        var run = GetActiveActivity(activityName);
        guid = run?.Guid ?? Guid.Empty;
        return run is not null && (guidToCheck is null || guidToCheck == guid);
    }

    /// <summary>The latest time there is when it doesn't run.</summary>
    public DateTime GetFinishedTime(string activityName) => GetActiveActivity(activityName)?.GetEndTime() ?? DateTime.MaxValue;

    /// <summary>Runs take over a duration that changed in the sheet, where their row asks for it.</summary>
    void RefreshEndTimes()
    {
        foreach (var run in Runs.Where(run => ActivityUtils.ShouldRefreshEndTime(run, Config)).ToList())
        {
            var end = Config.activities[run.Id].EndOfRun(run.GetConfigStartedTime());
            if (end == run.GetEndTime()) continue;
            var command = new ActivityRefreshEndTimeCommand { Id = run.Id, EndTime = end.ToString(CultureInfo.InvariantCulture) };
            player.Execute(command);
            foreach (var feature in features) feature.ActivityToRefreshEndDateTimeEvent(command);
        }
    }

    void FinishActivities(DateTime now)
    {
        var ids = Runs.Where(run => ActivityUtils.ShouldFinish(run, Config, now)).Select(run => run.Id).ToList();
        if (ids.Count == 0) return;
        player.Execute(new ActivitiesFinishCommand { Ids = ids });
        foreach (var feature in features) feature.ActivitiesFinishedEvent(ids, isServerActivity: false);
    }

    void StartActivities(DateTime now)
    {
        List<ClientActivityStartData> due = [];
        foreach (var row in Config.activities.Values)
        {
            if (ActivityUtils.ShouldStart(player.Profile, row, player.Rules.QuestProgressController, now, out var start, out var end))
            {
                due.Add(new ClientActivityStartData(row.id, row.activity_name, start, now.ToISOFormat(), end));
            }
        }
        if (due.Count == 0) return;
        player.Execute(new ClientActivitiesStartCommand { ActivitiesGuids = due.ConvertAll(_ => Guid.NewGuid()), ActivitiesToStart = due });
        foreach (var feature in features) feature.ActivitiesStartedEvent(due);
    }
}
