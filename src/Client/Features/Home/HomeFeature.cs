namespace Velmorin.Client.Features;

public sealed class HomeFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<HomeMainButtonsHelper>().AddSingleton<WindowsPushService>().AddSingleton<EventPreviews>();
        services.AddSingleton<HardShopBadge>().AddDot<HardShopBadge>(Entrance.Shop, badge => badge.IsOn);
    }
}
