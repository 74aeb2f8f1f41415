namespace Velmorin.SharedRules;

public static class ArtifactsUtils
{
    /// <summary>Whether a slot of the artifact does nothing for its wearer.</summary>
    public static bool ShowBadge(OwnedArtifactData artifact, FellowConfigData? wearer) =>
        wearer is not null && artifact.Skills.Exists(slot => slot.CoreType != wearer.Type);
}
