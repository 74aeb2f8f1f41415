namespace Velmorin.Client.Features;

public sealed class HomeFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddMainScreen<HomeMainWindow>(MainChangeController.MainType.home).AddMainScreen<CityMainWindow>(MainChangeController.MainType.city);
        services.AddGoTo<HomeMainWindow>(HomeMainWindow.Targets.Keys).AddGoTo<CityMainWindow>(CityMainWindow.Targets.Keys);
        services.AddSingleton<HubServices>().AddSingleton<HomeMainButtonsHelper>().AddSingleton<WindowsPushService>().AddSingleton<EventPreviews>();
        services.AddWarmUp<HomeMainButtonsHelper>(buttons => buttons.Questions());
        services.AddSingleton<HardShopBadge>().AddDot<HardShopBadge>(Entrance.Shop, badge => badge.IsOn);
    }
}
