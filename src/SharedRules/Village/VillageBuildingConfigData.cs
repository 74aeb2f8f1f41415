namespace Velmorin.SharedRules.Village;

/// <summary>One building of the village sheet.</summary>
public sealed class VillageBuildingConfigData
{
    public VillageBuildingType villageBuildingType;

    /// <summary>Fellows of this temperament raise the building's income.</summary>
    public CoreType buildingCoreType;

    public static string GetLocalizationNameKey(string buildingId) => "#building_name_" + buildingId;
}
