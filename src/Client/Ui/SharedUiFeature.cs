using static Velmorin.Client.Ui.MainChangeController;

namespace Velmorin.Client.Ui;

/// <summary>The services behind the windows and widgets that all features share.</summary>
public sealed class SharedUiFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddLayer<MainGround>(SceneLayer.Ground).OnLoading<MainGround>(LoadingStep.FirstScreen, ground => ground.Active = true);
        services.AddSingleton<GameUi>().AddSingleton<MainScreens>().AddSingleton<ResourcesGoToController>().AddSingleton<Attention>();
        services.AddSingleton<Introductions>().OnLoading<Introductions>(LoadingStep.Preload, introductions => introductions.Start());
        services.AddSingleton<ResourcesRestorer>().AddSingleton(provider => new FellowBadgeManager(provider.GetRequiredService<RulesHost>())
        {
            ShownSessionFellowBadge = provider.GetRequiredService<FollowedDots>(),
        });
        services.OnLoading<ResourcesRestorer>(LoadingStep.Producers, restorer => restorer.StartProduce());
        services.OnLoading<IServiceProvider>(LoadingStep.AfterLoading, WarmUp.Start);
        services.AddDot<MainScreens>(Dots.Tab(MainType.fellow), screens => screens.FellowCheckBadge());
        services.AddDot<MainScreens>(Dots.Tab(MainType.storage), screens => screens.StorageCheckBadge());
        services.AddDot<Player>(Dots.Profile, ProfileSmallInfo.HasSomethingToClaim);
    }
}
