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

        services.AddMainScreen<VillageMainUIWindow>(MainChangeController.MainType.village);
        services.AddDoor<Doors.Income, WindowManager>((windows, _) => windows.Show<EarningInfoTooltipWindow>());

        services.AddGoTo<VillageMainUIWindow>(VillageQuestTypes.OnTheMap);
        services.AddGoTo<VillageMainUIWindow>([VillageQuestTypes.Rank],
            when: (player, _) => !player.IsUnlocked(player.Constants.change_main_home_button_unlock));
    }
}
