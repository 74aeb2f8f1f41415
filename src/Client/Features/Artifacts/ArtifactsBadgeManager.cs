/*
 * Works out from the player's resources and an artifact's state which improvements are possible
 * right now, without caching an answer. The checks for single steps are joined for one artifact in
 * HasAnyAvailableUpgrade, and over the owned ones in HasAnyAvailableAnyUpgrade, which feeds the
 * tile at home and the cabinet's tab.
 */
namespace Velmorin.Client.Features;

/// <summary>The dots of all artifact views. What the player doesn't own has none.</summary>
public sealed class ArtifactsBadgeManager(Player player, FollowedDots followed)
{
    public HashSet<string> ShownSessionArtifactBadge => followed;

    public bool CanLevelUpArtifact(ArtifactItem artifact) =>
        artifact is { Owned: not null, IsAtMaxLevel: false } && player.Count(ResourcesUtils.ArtifactUpgradeResource) >= artifact.UpgradePrice;

    public bool CanAwakenArtifact(ArtifactItem artifact) => player.Count(ResourcesUtils.ArtifactAwakenResource) >= artifact.AwakenPrice;

    /// <summary>A skill does nothing for the wearer yet.</summary>
    public bool CanAssignSkillToFellow(ArtifactItem artifact) => artifact.Owned is { } owned && ArtifactsUtils.ShowBadge(owned, artifact.Wearer?.Config);

    /// <summary>
    /// A slot beyond the list of unlock conditions yields null and so counts as closed.
    /// </summary>
    public bool CanOpenMateria(ArtifactItem artifact, int slot) =>
        artifact.Config.MateriasUnlocks.ElementAtOrDefault(slot) is { } condition && player.IsUnlocked(condition);

    /// <summary>
    /// Stones fill the sockets from the front, so their count is the index of the first empty one:
    /// with 2 stones and 4 sockets, slots 2 and 3 are tested.
    /// </summary>
    public bool CanOpenAnyMateria(ArtifactItem artifact) => artifact.Owned is not null
        && Enumerable.Range(0, artifact.Config.MateriasCount).Skip(artifact.Materias.Count).Any(slot => CanOpenMateria(artifact, slot));

    public bool CanUpgradeMateria(ArtifactItem artifact, ArtifactMateriaServerData materia) =>
        artifact.NextStepOf(materia) is { } step && player.Count(step.ResourceId) >= step.Price;

    public bool CanUpgradeAnyMateria(ArtifactItem artifact) => artifact.Materias.Any(materia => CanUpgradeMateria(artifact, materia));

    public bool HasAnyAvailableUpgrade(ArtifactItem artifact) => CanAssignSkillToFellow(artifact) || CanAwakenArtifact(artifact)
        || CanLevelUpArtifact(artifact) || CanOpenAnyMateria(artifact) || CanUpgradeAnyMateria(artifact);

    public bool HasAnyAvailableAnyUpgrade() => ArtifactItem.AllOwned(player).Any(HasAnyAvailableUpgrade);
}
