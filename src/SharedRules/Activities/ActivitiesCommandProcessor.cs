/*
 * Handles the commands that start, finish and re-time activity runs, for the client's calendar and
 * the server's list alike. The handlers check a command against the calendar rows or the stored
 * list, then pass the matching map of runs to the shared Start or Finish. Finish raises the count
 * in ActivityHistory, which the calendar check in StartActivity reads to stop at repeat_count.
 * Resources tied to a run are emptied at its start and end, and those with a conversion come back
 * as an inbox reward.
 */
namespace Velmorin.SharedRules;

/// <summary>
/// Keeps the runs of activities in the profile. Whoever sends the commands says what starts and ends; the calendar says when, and a
/// run that it still has stays: otherwise everything in it could be claimed anew.
/// </summary>
public sealed class ActivitiesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public const string ConvertInboxTitleLocKey = "#inbox_activity_resources_convert_title";
    public const string ConvertInboxDescriptionLocKey = "#inbox_activity_resources_convert_description";
    public const string ConvertInboxType = "System";

    DateTime Now => Rules.Clock.UtcNow;

    protected override void RegisterCommands()
    {
        Register<ActivityRefreshEndTimeCommand>(RefreshActivityEndTime);
        Register<ClientActivitiesStartCommand>(StartActivity);
        Register<ActivitiesFinishCommand>(FinishActivity);
        Register<ServerActivitiesStartCommand>(ServerActivitiesStart);
        Register<ServerActivitiesFinishCommand>(ServerActivitiesFinish);
    }

    /// <summary>
    /// A later end is taken as sent, an earlier one is raised to the calendar start plus the row's
    /// duration. With a duration of 3600 seconds, a request to end after 1800 still gives 3600.
    /// </summary>
    void RefreshActivityEndTime(VelmorinGameProfile profile, ActivityRefreshEndTimeCommand cmd)
    {
        if (!profile.ActivitiesData.Activities.TryGetValue(cmd.Id, out var activity))
        {
            Refuse($"Activity {cmd.Id} is not running");
            return;
        }
        // Cut short by its client, a run could begin again with all its prizes.
        var usual = ClientRow(profile, cmd.Id)?.EndOfRun(activity.GetConfigStartedTime());
        var end = DateTime.Parse(cmd.EndTime, CultureInfo.InvariantCulture);
        // Without a row the usual end is null, the comparison is false and the sent end stands.
        activity.SetEndTime(end < usual ? usual.Value : end);
    }

    void StartActivity(VelmorinGameProfile profile, ClientActivitiesStartCommand cmd)
    {
        foreach (var (i, data) in cmd.ActivitiesToStart.Index())
        {
            // Start and end come from HasRun; the command supplies only the id and, at the same
            // position in its other list, the Guid.
            if (ClientRow(profile, data.Id) is { } row && ActivityUtils.HasRun(profile, row, Now, out var configStart, out var end))
            {
                Start(profile, profile.ActivitiesData.Activities, row, cmd, new()
                {
                    Id = data.Id,
                    Guid = cmd.ActivitiesGuids[i],
                    ConfigStartedTime = configStart,
                    StartedTime = Now.ToISOFormat(),
                    EndTime = end,
                });
            }
            else
            {
                Refuse($"The calendar has no run of {data.Id}");
            }
        }
    }

    async Task ServerActivitiesStart(VelmorinGameProfile profile, ServerActivitiesStartCommand cmd)
    {
        var list = await Rules.Stores.Activities.GetServerActivities(profile.ServerName);
        foreach (var data in cmd.ServerActivitiesToStart)
        {
            if (list?.FindRun(data.Id, data.Guid, Now) is { } run && run.StartedAtDateTime <= Now)
            {
                // Both start times are the listed run's own, not the moment at which the player
                // joins.
                Start(profile, profile.ActivitiesData.ServerActivities, ServerRow(profile, data.Id), cmd, new()
                {
                    Id = data.Id,
                    Guid = data.Guid,
                    ConfigStartedTime = run.StartedAt,
                    StartedTime = run.StartedAt,
                    EndTime = run.FinishedAt,
                });
            }
            else
            {
                Refuse($"The server has no run {data.Guid} of {data.Id}");
            }
        }
    }

    /// <summary>
    /// A run goes on while its row exists and its end lies ahead; one whose row is gone can be
    /// finished at any time.
    /// </summary>
    Task FinishActivity(VelmorinGameProfile profile, ActivitiesFinishCommand cmd) => Finish(profile, profile.ActivitiesData.Activities, cmd.Ids,
        ClientRow, run => ClientRow(profile, run.Id) is not null && run.GetEndTime() > Now, cmd);

    async Task ServerActivitiesFinish(VelmorinGameProfile profile, ServerActivitiesFinishCommand cmd)
    {
        var list = await Rules.Stores.Activities.GetServerActivities(profile.ServerName);
        await Finish(profile, profile.ActivitiesData.ServerActivities, cmd.Ids, ServerRow, run => list?.FindRun(run.Id, run.Guid, Now) is not null, cmd);
    }

    void Start(VelmorinGameProfile profile, SortedTextMap<ActivityServerData> runs, ActivityConfigData? row, CommandDataBase cmd, ActivityServerData run)
    {
        // Checked before anything is spent, so a repeated start throws without emptying the
        // resources of the run in progress.
        if (runs.ContainsKey(run.Id)) throw new InvalidOperationException($"The activity {run.Id} is already running.");
        foreach (var resourceId in row?.resources_to_clear ?? []) SpendAll(profile, resourceId, cmd);
        runs.Add(run.Id, run);
    }

    async Task Finish(VelmorinGameProfile profile, SortedTextMap<ActivityServerData> runs, List<string> ids,
        Func<VelmorinGameProfile, string, ActivityConfigData?> rowOf, Predicate<ActivityServerData> goesOn, CommandDataBase cmd)
    {
        List<RewardBase> converted = [];
        foreach (var id in ids)
        {
            if (runs.TryGetValue(id, out var run) && goesOn(run))
            {
                Refuse($"The run of {id} is not over");
                continue;
            }
            runs.Remove(id);
            var row = rowOf(profile, id);
            foreach (var conversion in row?.resources_to_convert ?? [])
            {
                // The product is formed in 128 bits, where two ulongs cannot overflow, and is then
                // capped at the largest ulong. A balance of 30 at rate 5 gives 150.
                var count = ulong.CreateSaturating((UInt128)SpendAll(profile, conversion.source, cmd) * conversion.rate);
                if (count > 0) converted.Add(new RewardBase(RewardType.Resource, conversion.target, count));
            }
            // Clearing comes after converting: a resource in both lists would otherwise be empty
            // before it could be exchanged.
            foreach (var resourceId in row?.resources_to_clear ?? []) SpendAll(profile, resourceId, cmd);
            var history = profile.ActivitiesData.ActivityHistory.GetOrNew(id);
            history.Id = id;
            history.RepeatedCount++;
        }
        // The client stops here with its balances already spent; only the server creates the
        // reward, one for all ids of the command together.
        if (converted.Count == 0 || Rules.IsClient) return;
        await Rules.Stores.InboxRewards.CreateRewardForPlayerAsync(profile._id, profile.ServerName, ConvertInboxTitleLocKey,
            ConvertInboxDescriptionLocKey, ConvertInboxType, converted, skipCheckLimit: true);
    }

    /// <summary>
    /// Returns the balance from before the spending, which Finish multiplies by the rate. A second
    /// call for the same resource finds 0, so a source listed twice is converted by its first entry
    /// only.
    /// </summary>
    ulong SpendAll(VelmorinGameProfile profile, string resourceId, CommandDataBase cmd)
    {
        var balance = profile.GetResourceCount(resourceId, Rules);
        if (balance > 0) profile.SpendResource(resourceId, balance, Rules, cmd);
        return balance;
    }

    /// <summary>
    /// Null when the calendar has no such row: a start is then refused, while a finish goes through
    /// without converting or clearing anything.
    /// </summary>
    ClientActivitiesConfigData? ClientRow(VelmorinGameProfile profile, string id) =>
        Rules.Config<ClientActivitiesConfigProvider>(profile).activities.GetValueOrDefault(id);

    ActivityConfigData? ServerRow(VelmorinGameProfile profile, string id) =>
        Rules.Config<ServerActivitiesConfigProvider>(profile).activities.GetValueOrDefault(id);
}
