namespace Velmorin.Client.Features;

public sealed class QuestWindowsFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddEntrance<HomeMainDailyQuestsWindow>(Entrance.DailyQuests);
        services.AddDot<Player>(Entrance.DailyQuests, player => player.HasReadyQuest(HomeMainDailyQuestsWindow.ActivityName) || player.HasReadyAchievement());
    }
}
