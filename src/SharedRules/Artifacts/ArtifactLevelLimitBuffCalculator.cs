namespace Velmorin.SharedRules;

/// <summary>Levels that an artifact can rise above its own limit.</summary>
public sealed class ArtifactLevelLimitBuffCalculator : StatBuffCalculator<ArtifactConfigData>;
