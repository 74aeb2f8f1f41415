namespace Velmorin.Client.Features;

/// <summary>Old treasures that fellows wear: their cabinet, and the window in which one of them is put on and worked at.</summary>
public sealed class ArtifactsFeature : Feature
{
    /// <summary>There is nearly always something to improve, so the tile at home says so only until it has been pressed.</summary>
    const string HomeBadge = "artifactBadge";

    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<ArtifactsBadgeManager>();
        services.AddEntrance<ArtifactsWindow, GameUi>(Entrance.Artifacts, ui =>
        {
            ui.Get<ArtifactsBadgeManager>().ShownSessionArtifactBadge.Add(HomeBadge);
            return ui.Windows.Show<ArtifactsWindow>();
        });
        services.AddDot<ArtifactsBadgeManager>(Entrance.Artifacts,
            badges => !badges.ShownSessionArtifactBadge.Contains(HomeBadge) && badges.HasAnyAvailableAnyUpgrade());
        services.AddDoor<Doors.Artifact, GameUi>((ui, door) => ui.Windows.Show(
            FellowArtifactsWindow.ShowData.Of(new ArtifactItem(ui.Player, ui.Player.Table<ArtifactsConfigProvider>().artifacts[door.Id]))));
    }
}
