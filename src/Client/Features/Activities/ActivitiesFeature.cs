namespace Velmorin.Client.Features;

public sealed class ActivitiesFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<ServerActivities>().AlsoAs<IServerActivitiesProvider, ServerActivities>();
        services.AddSingleton<ServerActivitiesRankingRepositoriesCollection>()
            .AlsoAs<IServerActivitiesRankingRepositoriesCollection, ServerActivitiesRankingRepositoriesCollection>();
        services.AddSingleton<ClientActivities>();
        services.AddSingleton<Activities>();
        services.AddSingleton<PlayerAchievementsModule>();
        services.AddSingleton<EventServerQuestsUtils>();
        services.AddSingleton<LeaderboardWindowPresenter>();
        services.AddDoor<Doors.ActivityCheck, ClientActivities>((client, _) =>
        {
            client.CheckActivities();
            return Task.CompletedTask;
        });

        services.OnLoading<ServerActivities>(LoadingStep.LoadActivities, server => server.LoadServerActivities());
        // They hear of starts and ends in this order.
        services.AddSingleton<ActivitiesQuestsModule>().OnLoading<ActivitiesQuestsModule>(LoadingStep.ActivityModules);
        services.AddSingleton<ActivitiesBattlePassModule>().OnLoading<ActivitiesBattlePassModule>(LoadingStep.ActivityModules);
        services.AddSingleton<ActivitiesLoginBonusModule>().OnLoading<ActivitiesLoginBonusModule>(LoadingStep.ActivityModules);
        services.AddSingleton<ActivitiesShopsModule>().OnLoading<ActivitiesShopsModule>(LoadingStep.ActivityModules);
        services.OnLoading<ServerActivities>(LoadingStep.StartActivities, server => server.Initialize());
        services.OnLoading<ClientActivities>(LoadingStep.StartActivities, client => client.Initialize());

        services.AddSingleton<ActivitiesAtHome>();
        services.AddHomeButton<ActivitiesAtHome>("home_main_seven_days", home => home.SevenDaysButton());
        services.AddHomeButton<ActivitiesAtHome>(LoginBonus7DaysWindow.VisualGroup, home => home.LoginBonusButton());
        services.AddHomePopup<ActivitiesAtHome>(HomePopup.SevenDays, (home, _) => home.PushSevenDaysWindow());
        services.AddHomePopup<ActivitiesAtHome>(HomePopup.LoginBonus, (home, _) => home.TryPushLoginBonus7DaysWindow(), home => home.HasGiftToShow);
        services.AddHomecoming<PlayerAchievementsModule>(achievements => achievements.CheckUnlocks());
        services.AddHomecoming<ActivitiesAtHome>(home => home.PayAfterPlay());
        services.AddSingleton<HardShopEntrance>().AddDot<HardShopEntrance>(Entrance.Shop, shop => shop.HasDot);
        services.AddEntrance<ShopWindow, HardShopEntrance>(Entrance.Shop, shop => shop.Open());
        services.AddGoTo(Entrance.Shop, ["main_window_shop_buy_item_only_go_to"]);
        services.AddPlace<HardShopEntrance>("main_window_shop_buy_item_only_go_to", (shop, place) => shop.Sells(place.ResourceId));
    }
}
