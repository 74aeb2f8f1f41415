namespace Velmorin.Client.Features;

public sealed class InteractiveSceneFeature : Feature
{
    public override void Register(IServiceCollection services) => services
        .AddSingleton<InteractiveSceneModule>()
        .AddSingleton<InteractiveSceneBadgeManager>()
        .AddSingleton<InteractiveScenePoseActionsCache>()
        // The first pose of a process is slow to read: better while the title waits than after the press.
        .OnLoading<Game>(LoadingStep.TitleShown, game => game.Root.Life.Start(() => game.Background.Run(() => InteractiveScenePoseDataAsset.Parse("{}"))))
        .OnLoading<InteractiveScenePoseActionsCache>(LoadingStep.Preload, cache => cache.Preload())
        .AddDot<InteractiveSceneBadgeManager>(Dots.Scenes, badges => badges.HasAnyUnseenContent())
        .AddDoor<Doors.Scene, InteractiveSceneModule>((scenes, door) => scenes.Open(door.SceneId, door.PoseId));
}
