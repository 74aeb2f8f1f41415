namespace Velmorin.SharedRules;

public static class Events1ButtonUtilsShared
{
    public const int MostPlays = 10;

    /// <summary>How many plays one press makes while the box for several is ticked.</summary>
    public static int GetPlaysAtOnce(VelmorinGameProfile profile, GachaConfigData gacha, RulesHost rules) =>
        (int)Math.Clamp(profile.GetResourceCount(gacha.price_resource_type, rules), 1, MostPlays);

    /// <summary>What so many plays give: their draws, then the event's own resource, for which the second command exchanges them.</summary>
    public static List<RewardBase> PreviewPlay(VelmorinGameProfile profile, GachaConfigData gacha, int count, RulesHost rules) =>
    [
        .. GachaCommandProcessor.GetGachaRewards(profile, gacha, count),
        new(RewardType.Resource, gacha.guaranteed_reward, GachaUtils.GetGuaranteedAmount(profile, gacha, (ulong)count, rules)),
    ];

    /// <summary>
    /// The player's current one-button event: one of the client's calendar first, then a server event that still
    /// runs, then the last one whose rewards are being claimed.
    /// </summary>
    public static Events1ButtonConfigData? GetActiveOneButtonEvent(VelmorinGameProfile profile,
        ClientActivitiesConfigProvider clientActivities, ServerActivitiesConfigProvider serverActivities,
        Events1ButtonConfigProvider oneButtonEvents, DateTime utcNow)
    {
        foreach (var id in profile.ActivitiesData.Activities.Keys)
        {
            if (clientActivities.activities.TryGetValue(id, out var activity) && Find(activity.activity_name) is { } found) return found;
        }
        Events1ButtonConfigData? ending = null;
        foreach (var (id, running) in profile.ActivitiesData.ServerActivities)
        {
            if (!serverActivities.activities.TryGetValue(id, out var activity) || Find(activity.activity_name) is not { } found) continue;
            if (activity.claim_rewards_duration < 1 || running.GetEndTime() - utcNow >= TimeSpan.FromSeconds(activity.claim_rewards_duration))
            {
                return found;
            }
            ending = found;
        }
        return ending;

        Events1ButtonConfigData? Find(string activityName) =>
            oneButtonEvents.events.Values.FirstOrDefault(row => row.activity_name == activityName);
    }
}
