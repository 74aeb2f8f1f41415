namespace Velmorin.Client.Features;

/// <summary>What the home screen and the events' windows ask about the quests of activities.</summary>
public sealed class EventServerQuestsUtils(Player player, ServerActivities server, ActivitiesQuestsModule quests)
{
    /// <summary>The visual group of the timed quests, and the start of the names of their activities' groups.</summary>
    public const string RankingRush = "ranking_rush";

    public static readonly IReadOnlyList<string> RankingRushGroups = ["ranking_rush_1", "ranking_rush_2", "ranking_rush_once_1", "ranking_rush_once_2"];

    /// <summary>Claims what is ready without a word; its points count for the run's leaderboard. Null when nothing was paid.</summary>
    public List<RewardBase>? CheckActivitiesQuestsProgress(string activityName, string? activityGroup = null, string? activityVisualGroup = null)
    {
        var paid = player.ClaimReady(quests.GetQuests(activityName, null, activityVisualGroup), new ClaimQuestRewardCommand
        {
            ActivityName = activityName,
            ActivityGroup = activityGroup ?? "",
            ActivityGuid = server.GetActivityViaNameOrGroup(activityName)?.Guid ?? Guid.Empty,
        });
        return paid.Count > 0 ? paid : null;
    }

    /// <summary>The dot of an event's button. A group of ranking rushes stands for whichever of them runs.</summary>
    public bool CheckBadgesMainWindow(string? activityGroup, string? activityName = null)
    {
        var run = activityGroup?.Contains(RankingRush) == true
            ? RankingRushGroups.Select(group => server.GetActivityViaNameOrGroup(null, group)).FirstOrDefault(found => found is not null)
            : server.GetActivityViaNameOrGroup(activityName, activityGroup);
        return run is not null && server.List.RowOf(run) is { } row && player.HasReadyQuest(row.activity_name);
    }

    public bool CheckBadgeEventTimedQuests() => player.HasReady(quests.GetQuests(visualGroup: RankingRush));
}
