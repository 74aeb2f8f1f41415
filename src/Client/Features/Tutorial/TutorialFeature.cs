namespace Velmorin.Client.Features;

public sealed class TutorialFeature : Feature
{
    public override void Register(IServiceCollection services) => services
        .AddSingleton<TutorialTriggerBus>()
        .AddSingleton<TutorialDependencies>()
        .AddSingleton<TutorialModule>().AlsoAs<ITutorialModule, TutorialModule>()
        .AddLayer<TutorialView>(SceneLayer.Tutorial);
}
