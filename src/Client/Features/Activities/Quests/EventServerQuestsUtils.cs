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
        var run = server.GetActivityViaNameOrGroup(activityName);
        // In the claim phase no list shows what was reached, and the places are final.
        var isOver = run is not null && server.List.IsInClaimPhase(run);
        var reached = isOver ? player.UnclaimedQuests(activityName) : quests.GetQuests(activityName);
        var paid = player.ClaimReady(reached.Where(quest => activityVisualGroup is null || quest.ConfigData.visual_group == activityVisualGroup), new()
        {
            ActivityName = activityName,
            ActivityGroup = activityGroup ?? "",
            ActivityGuid = run is null || isOver ? Guid.Empty : run.Guid,
        });
        return paid.Count > 0 ? paid : null;
    }

    /// <summary>The same for all events that are in their claim phase.</summary>
    public List<RewardBase> ClaimAfterPlay()
    {
        var list = server.List;
        return [.. list.Running.Where(list.IsInClaimPhase).SelectMany(run => CheckActivitiesQuestsProgress(list.RowOf(run)!.activity_name) ?? [])];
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
