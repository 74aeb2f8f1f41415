namespace Velmorin.Client.Features;

/// <summary>Old treasures that fellows wear: their cabinet, and the window in which one of them is put on and worked at.</summary>
public sealed class ArtifactsFeature : Feature
{
    public override void Register(IServiceCollection services)
    {
        services.AddSingleton<ArtifactsBadgeManager>().AddSingleton<ArtifactsEntrance>();
        services.AddEntrance<ArtifactsWindow, ArtifactsEntrance>(Entrance.Artifacts, entrance => entrance.Open());
        services.AddDot<ArtifactsEntrance>(Entrance.Artifacts, entrance => entrance.HasDot);
        services.AddGoTo(Entrance.Artifacts, ArtifactQuestTypes.All);
        services.AddDoor<Doors.Artifact, GameUi>((ui, door) => ui.Windows.Show(
            FellowArtifactsWindow.ShowData.Of(new ArtifactItem(ui.Player, ui.Player.Table<ArtifactsConfigProvider>().artifacts[door.Id]))));
    }
}
