namespace Velmorin.Client.Features;

/// <summary>The cabinet's tile at home. There is nearly always something to improve, so it says so only until it has been pressed.</summary>
public sealed class ArtifactsEntrance(WindowManager windows, ArtifactsBadgeManager badges)
{
    const string HomeBadge = "artifactBadge";

    public bool HasDot => !badges.ShownSessionArtifactBadge.Contains(HomeBadge) && badges.HasAnyAvailableAnyUpgrade();

    public Task Open()
    {
        badges.ShownSessionArtifactBadge.Add(HomeBadge);
        return windows.Show<ArtifactsWindow>();
    }
}
