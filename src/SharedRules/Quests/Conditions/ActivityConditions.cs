/*
 * Measures conditions about activities, last day quests and the block slide scores. The
 * registration only stores lambdas in the table of ConditionTypes; they run later, for one
 * condition and one player at a time. Activities come from two sources: the player's own records,
 * joined with the configs by id, and the activity store of the rules, asked by the profile's
 * server name. The modulation says which name, group or sub group to look for, and whatever is not
 * found counts as 0.
 */
namespace Velmorin.SharedRules;

/// <summary>Events of the client's and of the server's calendar, daily quests and the games of events.</summary>
static class ActivityConditions
{
    public static void AddTo(ConditionTypes types)
    {
        // The modulation is a name here, looked up among the client's activities first; the
        // server's store is asked only when none of them matches.
        types.CountOne("has_activity_total", condition =>
            RunsOnClient(condition, config => config.activity_name) || RunsOnServer(condition, condition.Modulation, null));
        types.CountOne("has_activity_group_total", condition => RunsOnServer(condition, null, condition.Modulation));
        types.CountOne("is_active_activity_sub_group", condition => SubGroupRuns(condition, skipActivitiesOnCooldown: false));
        types.CountOne("is_active_activity_sub_group_no_cooldown", condition => SubGroupRuns(condition, skipActivitiesOnCooldown: true));
        types.CountOne("was_activity_total", condition => condition.Profile.ActivitiesData.ActivityHistory.ContainsKey(condition.Modulation));
        types.CountOne("was_in_past_server_activity_name_total", condition =>
            condition.Rules.Stores.Activities.WasInPastServerActivityName(condition.Profile.ServerName, condition.Modulation));

        // The modulation is tried as a key of the player's activities first, then as an activity
        // name. Without a match the default tuple holds a null activity, which gives a lifetime of
        // 0.
        types.Count("activity_lifetime", condition => Lifetime(condition,
            condition.Profile.ActivitiesData.Activities.GetValueOrDefault(condition.Modulation)
            ?? ClientActivities(condition).FirstOrDefault(activity => activity.Config.activity_name == condition.Modulation).Activity));
        // Two steps: find the first config of the group that runs on the server, then the player's
        // own record with that config's id. The time counts from that record, so a running
        // activity the player has no record of gives 0.
        types.Count("activity_group_lifetime", condition => Lifetime(condition,
            condition.Config<ServerActivitiesConfigProvider>().activities.Values
                .FirstOrDefault(config => config.group == condition.Modulation && RunsOnServer(condition, config.activity_name, condition.Modulation))
                is { } config
                ? condition.Profile.ActivitiesData.ServerActivities.Values.FirstOrDefault(activity => activity.Id == config.id)
                : null));
        // Both ends of the window are exclusive, and records without a config never match, because
        // their sub group is null.
        types.Count("activity_sub_group_lifetime", condition => Lifetime(condition,
            condition.Profile.ActivitiesData.ServerActivities.Values.FirstOrDefault(activity =>
                condition.Config<ServerActivitiesConfigProvider>().activities.GetValueOrDefault(activity.Id)?.sub_group == condition.Modulation &&
                activity.GetStartedTime() < condition.Now && condition.Now < activity.GetEndTime())));

        types.CountOne("last_day_quest_total", LastDayQuestWaits);
        types.Count("has_block_slide_max_score_total", condition => BlockSlide(condition)?.MaxScore ?? 0);
        types.Count("has_block_slide_local_score_total", condition => BlockSlide(condition)?.MaxScoreTasks ?? 0);
    }

    /// <summary>Null when its scores are those of an event that is over.</summary>
    static GameBlockSlideServerData? BlockSlide(Condition condition) =>
        condition.Profile.GameEventsData.BlockSlide is var game && condition.Profile.ActivitiesData.GetActiveActivityByGuid(game.ActivityGuid, out _)
            ? game
            : null;

    /// <summary>
    /// Records whose id has no config are skipped, so callers can read the config without a check.
    /// </summary>
    static IEnumerable<(ActivityServerData Activity, ClientActivitiesConfigData Config)> ClientActivities(Condition condition)
    {
        var configs = condition.Config<ClientActivitiesConfigProvider>().activities;
        foreach (var activity in condition.Profile.ActivitiesData.Activities.Values)
        {
            if (configs.TryGetValue(activity.Id, out var config)) yield return (activity, config);
        }
    }

    static bool RunsOnClient(Condition condition, Func<ClientActivitiesConfigData, string> name) =>
        ClientActivities(condition).Any(activity => name(activity.Config) == condition.Modulation);

    static bool RunsOnServer(Condition condition, string? name, string? group) =>
        condition.Rules.Stores.Activities.HasActiveActivityViaNameOrGroup(condition.Profile.ServerName, out _, name, group);

    /// <summary>
    /// The cooldown flag reaches only the server's store; a client activity of the sub group counts
    /// with either value.
    /// </summary>
    static bool SubGroupRuns(Condition condition, bool skipActivitiesOnCooldown) =>
        RunsOnClient(condition, config => config.sub_group) ||
        condition.Rules.Stores.Activities.HasActiveActivitySubGroup(condition.Profile.ServerName, condition.Modulation, skipActivitiesOnCooldown);

    static ulong Lifetime(Condition condition, ActivityServerData? activity) =>
        activity is null ? 0 : condition.SecondsSince(activity.GetStartedTime());

    /// <summary>The quest that the modulation names can be done once a day.</summary>
    static bool LastDayQuestWaits(Condition condition)
    {
        // Without any record of days, one quest of any kind is enough and the modulation is not
        // looked at.
        var quests = condition.Profile.QuestsData.Quests;
        if (condition.Profile.Statistic.LastDayDailyQuest is not { } days) return quests.Count > 0;
        // The id is compared as culture-independent text, so quest 7 matches the modulation "7".
        // The same text is the key of its last day; a quest with no day stored there still waits.
        return quests.Exists(quest => quest.Type == condition.Type &&
                quest.Id.ToString(CultureInfo.InvariantCulture) == condition.Modulation) &&
            (!days.TryGetValue(condition.Modulation, out var day) || DateTimeUtils.IsDayChanged(condition.Now, day.ToDateTimeISOFormat()));
    }
}
