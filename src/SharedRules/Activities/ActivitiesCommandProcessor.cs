namespace Velmorin.SharedRules;

/// <summary>Keeps the runs of activities in the profile. When they start and end is decided by whoever sends the commands.</summary>
public sealed class ActivitiesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public const string ConvertInboxTitleLocKey = "#inbox_activity_resources_convert_title";
    public const string ConvertInboxDescriptionLocKey = "#inbox_activity_resources_convert_description";
    public const string ConvertInboxType = "System";

    protected override void RegisterCommands()
    {
        Register<ActivityRefreshEndTimeCommand>(RefreshActivityEndTime);
        Register<ClientActivitiesStartCommand>(StartActivity);
        Register<ActivitiesFinishCommand>(FinishActivity);
        Register<ServerActivitiesStartCommand>(ServerActivitiesStart);
        Register<ServerActivitiesFinishCommand>(ServerActivitiesFinish);
    }

    void RefreshActivityEndTime(VelmorinGameProfile profile, ActivityRefreshEndTimeCommand cmd)
    {
        if (!profile.ActivitiesData.Activities.TryGetValue(cmd.Id, out var activity))
        {
            LogUtil.LogError(this, $"Activity {cmd.Id} is not running");
            return;
        }
        activity.SetEndTime(DateTime.Parse(cmd.EndTime, CultureInfo.InvariantCulture));
    }

    void StartActivity(VelmorinGameProfile profile, ClientActivitiesStartCommand cmd)
    {
        foreach (var (i, data) in cmd.ActivitiesToStart.Index())
        {
            var run = NewRun(data.Id, cmd.ActivitiesGuids[i], data.ConfigStartTime, data.StartTime, data.EndTime);
            Start(profile, profile.ActivitiesData.Activities, run, ClientRow(profile, data.Id), cmd);
        }
    }

    void ServerActivitiesStart(VelmorinGameProfile profile, ServerActivitiesStartCommand cmd)
    {
        foreach (var data in cmd.ServerActivitiesToStart)
        {
            var run = NewRun(data.Id, data.Guid, data.ConfigStartTime, data.StartTime, data.EndTime);
            Start(profile, profile.ActivitiesData.ServerActivities, run, ServerRow(profile, data.Id), cmd);
        }
    }

    Task FinishActivity(VelmorinGameProfile profile, ActivitiesFinishCommand cmd) =>
        Finish(profile, profile.ActivitiesData.Activities, cmd.Ids, ClientRow, cmd);

    Task ServerActivitiesFinish(VelmorinGameProfile profile, ServerActivitiesFinishCommand cmd) =>
        Finish(profile, profile.ActivitiesData.ServerActivities, cmd.Ids, ServerRow, cmd);

    /// <summary>Times that can't be read fail here, before they get into the profile.</summary>
    static ActivityServerData NewRun(string id, Guid guid, string configStart, string start, string end)
    {
        var run = new ActivityServerData { Id = id, Guid = guid, ConfigStartedTime = configStart, StartedTime = start, EndTime = end };
        _ = (run.GetConfigStartedTime(), run.GetStartedTime(), run.GetEndTime());
        return run;
    }

    void Start(VelmorinGameProfile profile, SortedTextMap<ActivityServerData> runs, ActivityServerData run, ActivityConfigData? row,
        CommandDataBase cmd)
    {
        if (runs.ContainsKey(run.Id)) throw new InvalidOperationException($"The activity {run.Id} is already running.");
        foreach (var resourceId in row?.resources_to_clear ?? []) SpendAll(profile, resourceId, cmd);
        runs.Add(run.Id, run);
    }

    async Task Finish(VelmorinGameProfile profile, SortedTextMap<ActivityServerData> runs, List<string> ids,
        Func<VelmorinGameProfile, string, ActivityConfigData?> rowOf, CommandDataBase cmd)
    {
        List<RewardBase> converted = [];
        foreach (var id in ids)
        {
            runs.Remove(id);
            var row = rowOf(profile, id);
            foreach (var conversion in row?.resources_to_convert ?? [])
            {
                var count = ulong.CreateSaturating((UInt128)SpendAll(profile, conversion.source, cmd) * conversion.rate);
                if (count > 0) converted.Add(new RewardBase(RewardType.Resource, conversion.target, count));
            }
            foreach (var resourceId in row?.resources_to_clear ?? []) SpendAll(profile, resourceId, cmd);
            var history = profile.ActivitiesData.ActivityHistory.GetOrNew(id);
            history.Id = id;
            history.RepeatedCount++;
        }
        if (converted.Count == 0 || Rules.IsClient) return;
        await Rules.Stores.InboxRewards.CreateRewardForPlayerAsync(profile._id, profile.ServerName, ConvertInboxTitleLocKey,
            ConvertInboxDescriptionLocKey, ConvertInboxType, converted, skipCheckLimit: true);
    }

    ulong SpendAll(VelmorinGameProfile profile, string resourceId, CommandDataBase cmd)
    {
        var balance = profile.GetResourceCount(resourceId, Rules);
        if (balance > 0) profile.SpendResource(resourceId, balance, Rules, cmd);
        return balance;
    }

    ActivityConfigData? ClientRow(VelmorinGameProfile profile, string id) =>
        Rules.Config<ClientActivitiesConfigProvider>(profile).activities.GetValueOrDefault(id);

    ActivityConfigData? ServerRow(VelmorinGameProfile profile, string id) =>
        Rules.Config<ServerActivitiesConfigProvider>(profile).activities.GetValueOrDefault(id);
}
