namespace Velmorin.SharedRules;

/// <summary>Gold a second of a village building.</summary>
public sealed class VillageBuildingBuffCalculator : StatBuffCalculator<GoldCalculator.BuildingWrapper>;
