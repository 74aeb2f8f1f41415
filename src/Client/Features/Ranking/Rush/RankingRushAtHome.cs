namespace Velmorin.Client.Features;

/// <summary>The circle button of the ranking rushes: one for all that run.</summary>
public sealed class RankingRushAtHome(ServerActivities activities, EventServerQuestsUtils quests, WindowManager windows)
{
    public HomeButton? Button() => EventServerQuestsUtils.RankingRushGroups.Any(group => activities.GetActivityViaNameOrGroup(null, group) is not null)
        ? new(quests.CheckBadgesMainWindow(EventServerQuestsUtils.RankingRush), () => windows.Show<RankingRushAllButtonsWindow>())
        : null;
}
