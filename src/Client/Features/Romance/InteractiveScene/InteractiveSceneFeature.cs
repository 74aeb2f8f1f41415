namespace Velmorin.Client.Features;

public sealed class InteractiveSceneFeature : Feature
{
    public override void Register(IServiceCollection services) => services
        .AddSingleton<InteractiveSceneModule>()
        .AddSingleton<InteractiveSceneBadgeManager>()
        .AddSingleton<InteractiveScenePoseActionsCache>()
        .OnLoading<InteractiveScenePoseActionsCache>(LoadingStep.Preload, cache => cache.Preload())
        .AddDot<InteractiveSceneBadgeManager>(Dots.Scenes, badges => badges.HasAnyUnseenContent())
        .AddDoor<Doors.Scene, InteractiveSceneModule>((scenes, door) => scenes.Open(door.SceneId, door.PoseId));
}
