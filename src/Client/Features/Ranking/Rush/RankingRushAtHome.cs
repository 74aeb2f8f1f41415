namespace Velmorin.Client.Features;

/// <summary>The circle buttons of the ranking rushes: one for all that run, and one for their quests.</summary>
public sealed class RankingRushAtHome(ServerActivities activities, ActivitiesQuestsModule quests, EventServerQuestsUtils dots, WindowManager windows)
{
    public HomeButton? RushButton() => EventServerQuestsUtils.RankingRushGroups.Any(group => activities.GetActivityViaNameOrGroup(null, group) is not null)
        ? new(dots.CheckBadgesMainWindow(EventServerQuestsUtils.RankingRush), () => windows.Show<RankingRushAllButtonsWindow>())
        : null;

    /// <summary>A rush in its claim phase has no quests, and the window would have nothing to show.</summary>
    public HomeButton? QuestsButton() => quests.GetQuests(visualGroup: EventServerQuestsUtils.RankingRush).Count > 0
        ? new(dots.CheckBadgeEventTimedQuests(), () => windows.Show<EventTimedQuestsWindow>())
        : null;
}
