namespace Velmorin.Client.Features;

/// <summary>Quests, and the way to where each is done.</summary>
public sealed class QuestsFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<VillageQuestsRoadmapService>();
        services.AddLayer<QuestGoToController>(SceneLayer.OverWindows);
        services.AddDoor<Doors.QuestGoal, QuestGoToController>((goTo, goal) => goTo.GoTo(goal.Quest, goal.Lifetime));
        services.AddEntrance<HomeMainDailyQuestsWindow>(Entrance.DailyQuests);
        services.AddGoTo(Entrance.DailyQuests, ["complete_daily_tasks_only_go_to"]);
        services.AddPlace<ActivitiesQuestsModule>("complete_daily_tasks_only_go_to", (quests, place) =>
            quests.GetQuests(HomeMainDailyQuestsWindow.ActivityName).Any(quest => quest.StillPays(place.ResourceId)));
        services.AddDot<Player>(Entrance.DailyQuests, player => player.HasReadyQuest(HomeMainDailyQuestsWindow.ActivityName) || player.HasReadyAchievement());
    }
}
