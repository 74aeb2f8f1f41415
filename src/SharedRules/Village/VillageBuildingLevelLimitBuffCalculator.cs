namespace Velmorin.SharedRules;

/// <summary>Levels that a village building can rise above its own limit.</summary>
public sealed class VillageBuildingLevelLimitBuffCalculator : StatBuffCalculator<VillageBuildingConfigData>;
