namespace Velmorin.Client.Features;

/// <summary>The harbour town: its map, its buildings, and the gold that they earn.</summary>
public sealed class VillageFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<GoldProducer>().AddSingleton<IncomeWatch>().AddSingleton<TownAssets>();
        services.OnLoading<TownAssets>(LoadingStep.Preload, town => town.Load());
        services.OnLoading<GoldProducer>(LoadingStep.FirstScreen, gold => gold.StartProduce());
        services.OnLoading<IncomeWatch>(LoadingStep.Producers, watch => watch.Start());

        services.AddSingleton(provider => new MainScreen(MainChangeController.MainType.village,
            async windows =>
            {
                await provider.GetRequiredService<TownAssets>().HoldPictures();
                await windows.Show<VillageMainUIWindow>(hideOtherWindows: true);
            },
            async windows =>
            {
                await provider.GetRequiredService<TownAssets>().HoldPictures();
                await windows.GetWindow<VillageMainUIWindow>();
            }));
        services.AddDoor<Doors.Income, WindowManager>((windows, _) => windows.Show<EarningInfoTooltipWindow>());

        services.AddGoTo<VillageMainUIWindow>(VillageQuestTypes.OnTheMap);
        services.AddGoTo<VillageMainUIWindow>(VillageQuestTypes.AlsoAtHome,
            when: (player, _) => !player.IsUnlocked(player.Constants.change_main_home_button_unlock));

        RegisterEmbassy(services);
    }

    static void RegisterEmbassy(IServiceCollection services)
    {
        services.AddSingleton<EnergyProducer>().OnLoading<EnergyProducer>(LoadingStep.Producers, energy => energy.StartProduce());
        services.AddSingleton<UnionHallRepository>().AlsoAs<IUnionHallRepository, UnionHallRepository>().AddSingleton<UnionHallRequests>();
        services.AddGoTo<EmbassyWindow>(EmbassyWindow.QuestTypes).AddGoTo<UnionWindow>(UnionWindow.QuestTypes);
        services.AddPlace<Player>(UnionWindow.QuestTypes[0], (player, place) => UnionWindow.Brings(player, place.ResourceId));

        services.AddSingleton<VillageEventsHome>().AddGoTo<QuestListWindow>(QuestListWindow.QuestTypes);
        services.AddHomeButton<VillageEventsHome>(EventVillageEarningsWindow.ActivityName, home => home.EarningsButton());
        services.AddHomeButton<VillageEventsHome>(EventEmbassyTasksWindow.ActivityName, home => home.EmbassyTasksButton());
    }
}
