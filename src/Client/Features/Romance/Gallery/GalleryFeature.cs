/*
 * Registers GalleryModule as a singleton and adds the Story entrance, which opens GalleryWindow
 * with new ShowData and takes its dot from HasAnyBadge.
 */
namespace Velmorin.Client.Features;

public sealed class GalleryFeature : Feature
{
    public override void Register(IServiceCollection services) => services
        .AddSingleton<GalleryModule>()
        .AddEntrance<GalleryWindow, WindowManager>(Entrance.Story, windows => windows.Show(new GalleryWindow.ShowData()))
        .AddDot<Player>(Entrance.Story, player => new GalleryNotificationService(player.Rules).HasAnyBadge(player.Profile));
}
