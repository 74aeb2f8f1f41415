namespace Velmorin.Client.Features;

/// <summary>The circle button of the ranking rushes: one for all that run.</summary>
public sealed class RankingRushAtHome(ServerActivities activities, EventServerQuestsUtils quests)
{
    // WAITS(RankingRushAllButtonsWindow): the tap opens it
    public HomeButton? Button() => EventServerQuestsUtils.RankingRushGroups.Any(group => activities.GetActivityViaNameOrGroup(null, group) is not null)
        ? new(quests.CheckBadgesMainWindow(EventServerQuestsUtils.RankingRush), () => Task.CompletedTask)
        : null;
}
