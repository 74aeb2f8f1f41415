namespace Velmorin.Client.Features;

/// <summary>The buttons of the village's two events at home.</summary>
public sealed class VillageEventsHome(GameUi ui, ClientActivities activities, ActivitiesQuestsModule quests, EventServerQuestsUtils eventQuests)
{
    /// <summary>It goes when the last reward is claimed.</summary>
    public HomeButton? EarningsButton()
    {
        const string Name = EventVillageEarningsWindow.ActivityName;
        if (activities.GetActiveActivity(Name) is null || quests.GetQuests(Name).All(quest => quest.ServerDataData.IsClaimed)) return null;
        return new(ui.Player.HasReadyQuest(Name), () => ui.Windows.Show<EventVillageEarningsWindow>());
    }

    /// <summary>Tasks that are done turn into points first, which may be enough for a reward.</summary>
    public HomeButton? EmbassyTasksButton()
    {
        const string Name = EventEmbassyTasksWindow.ActivityName;
        if (ui.FindRun(Name) is null) return null;
        eventQuests.CheckActivitiesQuestsProgress(Name, QuestListWindow.ActivityGroup, QuestListWindow.ActivityGroup);
        return new(eventQuests.CheckBadgesMainWindow(Name, Name), () => ui.Windows.Show<EventEmbassyTasksWindow>());
    }
}
