namespace Velmorin.SharedRules.Village;

/// <summary>One building of the village sheet.</summary>
public sealed class VillageBuildingConfigData;
