namespace Velmorin.SharedRules.Artifacts;

/// <summary>One artifact of its sheet.</summary>
public sealed class ArtifactConfigData;
