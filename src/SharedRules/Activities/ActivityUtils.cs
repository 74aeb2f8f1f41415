namespace Velmorin.SharedRules;

/// <summary>When activities start and end, and in which phase a run is. All times are UTC.</summary>
public static class ActivityUtils
{
    const int Week = 7;

    /// <summary>Whether an activity of the client's calendar is due, with the start and the end of its run.</summary>
    public static bool ShouldStart(VelmorinGameProfile profile, ClientActivitiesConfigData config,
        QuestProgressController questProgressController, DateTime now, [NotNullWhen(true)] out string? configStartTime,
        [NotNullWhen(true)] out string? endTime)
    {
        (configStartTime, endTime) = (null, null);
        return !profile.ActivitiesData.Activities.ContainsKey(config.id) && config.binaryUnlockData.IsUnlocked(profile, questProgressController) &&
            HasRun(profile, config, now, out configStartTime, out endTime);
    }

    /// <summary>Whether the calendar has a run of it for the player at that time.</summary>
    public static bool HasRun(VelmorinGameProfile profile, ClientActivitiesConfigData config, DateTime now,
        [NotNullWhen(true)] out string? configStartTime, [NotNullWhen(true)] out string? endTime)
    {
        (configStartTime, endTime) = (null, null);
        var finishedRuns = profile.ActivitiesData.ActivityHistory.GetValueOrDefault(config.id)?.RepeatedCount ?? 0;
        if (config.repeat_count > 0 && finishedRuns >= config.repeat_count) return false;
        var start = config.activityDayType switch
        {
            ActivityDayType.Always => now,
            // The date is not waited for: it only sets the end.
            ActivityDayType.Date => config.GetStartedTime_DateTimeFormat,
            ActivityDayType.Dow when config.cycleWeeksLength < 1 => GetLastWeekdayOnOrBefore(now.Date, config.dayOfWeek),
            ActivityDayType.Dow => LastStartInCycle(config, now),
            ActivityDayType.Everyday => NotAfter(now, now.Date + config.StartTime, days: 1),
            _ => throw new ArgumentOutOfRangeException(nameof(config)),
        };
        var returns = config.activityDayType is ActivityDayType.Dow or ActivityDayType.Everyday;
        var end = returns ? start.AddSeconds(config.duration) : config.EndOfRun(start);
        if (end <= now) return false;
        (configStartTime, endTime) = (start.ToISOFormat(), end.ToISOFormat());
        return true;
    }

    /// <summary>A run whose row is gone never ends.</summary>
    public static bool ShouldFinish(ActivityServerData activity, ClientActivitiesConfigProvider config, DateTime now) =>
        config.activities.ContainsKey(activity.Id) && activity.GetEndTime() <= now;

    public static bool ShouldRefreshEndTime(ActivityServerData activity, ClientActivitiesConfigProvider config) =>
        config.activities.TryGetValue(activity.Id, out var row) && activity.GetStartedTime() <= row.GetRefreshEndDateTime;

    /// <summary>Whether a run of the server's calendar is still played: its claim phase has not begun.</summary>
    public static bool IsActiveEventPhase(DateTime finishedAt, ServerActivitiesConfigData? config, DateTime now) =>
        config is not null && (finishedAt - now).TotalSeconds > config.claim_rewards_duration;

    /// <summary>Whether it is in its last stretch, in which only rewards are collected.</summary>
    public static bool IsClaimPhase(DateTime finishedAt, ServerActivitiesConfigData? config, DateTime now) =>
        config is not null && finishedAt > now && (finishedAt - now).TotalSeconds < config.claim_rewards_duration;

    /// <summary>The activity of that group in which the player takes part; empty when there is none.</summary>
    public static string GetActiveActivityNameViaGroup(string group, VelmorinGameProfile profile, ServerActivitiesConfigProvider config) =>
        profile.ActivitiesData.ServerActivities.Values.Select(activity => config.activities.GetValueOrDefault(activity.Id))
            .FirstOrDefault(row => row?.group == group)?.activity_name ?? "";

    /// <summary>The player's run of an activity of the client's calendar: from its start command to its finish command.</summary>
    public static ActivityServerData? GetActiveClientActivity(string? activityName, VelmorinGameProfile profile,
        ClientActivitiesConfigProvider config) =>
        profile.ActivitiesData.Activities.Values.FirstOrDefault(activity =>
            config.activities.TryGetValue(activity.Id, out var row) && row.activity_name == activityName);

    /// <summary>
    /// The player's run of what a row of another sheet names: an activity, else a group, else a sub-group.
    /// Null when the time of that run is up.
    /// </summary>
    /// <param name="guid">The run to be preferred, where several of a group overlap.</param>
    public static ActivityServerData? FindRun(VelmorinGameProfile profile, RulesHost rules, string activityName, string activityGroup = "",
        string subGroup = "", Guid guid = default)
    {
        var runs = Find(profile.ActivitiesData.Activities, rules.Config<ClientActivitiesConfigProvider>(profile).activities)
            .Concat(Find(profile.ActivitiesData.ServerActivities, rules.Config<ServerActivitiesConfigProvider>(profile).activities));
        return guid == default ? runs.FirstOrDefault() : runs.OrderBy(run => run.Guid != guid).FirstOrDefault();

        IEnumerable<ActivityServerData> Find<TRow>(SortedTextMap<ActivityServerData> all, OrderedDictionary<string, TRow> rows) where TRow : ActivityConfigData =>
            all.Values.Where(run => run.GetEndTime() > rules.Clock.UtcNow && rows.TryGetValue(run.Id, out var row) && IsMeant(row));

        bool IsMeant(ActivityConfigData row) =>
            activityName.Length > 0 ? row.activity_name == activityName
            : activityGroup.Length > 0 ? (row as ServerActivitiesConfigData)?.group == activityGroup
            : subGroup.Length > 0 && row.sub_group == subGroup;
    }

    public static DateTime GetLastWeekdayOnOrBefore(DateTime date, DayOfWeek weekday) => date.AddDays(-Mod(date.DayOfWeek - weekday, Week));

    public static DateTime GetFirstWeekdayOnOrAfter(DateTime date, DayOfWeek weekday) => date.AddDays(Mod(weekday - date.DayOfWeek, Week));

    /// <summary>The remainder that is never negative.</summary>
    public static int Mod(int a, int m) => (a % m + m) % m;

    /// <summary>Weeks are counted from the first day of the calendar, so that all players are in the same one.</summary>
    static DateTime LastStartInCycle(ClientActivitiesConfigData config, DateTime now)
    {
        var cycle = config.cycleWeeksLength;
        var last = GetLastWeekdayOnOrBefore(now.Date, config.dayOfWeek);
        var weeks = (last - GetFirstWeekdayOnOrAfter(DateTime.MinValue, config.dayOfWeek)).Days / Week;
        var weeksAgo = Mod(Mod(weeks, cycle) - config.numberOfWeek + 1, cycle);
        return NotAfter(now, last.AddDays(-Week * weeksAgo) + config.StartTime, days: Week * cycle);
    }

    static DateTime NotAfter(DateTime now, DateTime start, int days) => start > now ? start.AddDays(-days) : start;
}
