namespace Velmorin.Client.Features;

public sealed class ProfileFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddDoor<Doors.Profile, WindowManager>((windows, _) => windows.Show<ProfileWindow>());
        services.AddGoToButton<HomeMainWindow>(["reach_rank_total", QuestProgressTypes.DailyRankReward], (home, quest) => home.PointAtProfile<ProfileWindow>(quest));
        services.AddPlace<Player>(QuestProgressTypes.DailyRankReward, (player, _) => ProfileCommandProcessor.CanClaimDailyReward(player.Profile, player.Rules));
    }
}
