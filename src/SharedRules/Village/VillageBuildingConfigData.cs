namespace Velmorin.SharedRules.Village;

/// <summary>One building of the village sheet.</summary>
public sealed class VillageBuildingConfigData
{
    const int EmbassySlots = 5;

    public VillageBuildingType villageBuildingType;

    /// <summary>Fellows of this temperament raise the building's income.</summary>
    public CoreType buildingCoreType;

    /// <summary>Room for workers by level; for the embassy the player ranks that open its slots.</summary>
    public List<int> max_employees_count = [];

    /// <summary>Past the end the last number serves.</summary>
    public int GetMaxEmployeesCount(int level) =>
        max_employees_count.Count == 0 ? 0 : max_employees_count[Math.Clamp(level - 1, 0, max_employees_count.Count - 1)];

    /// <summary>How many groups of ambassadors can learn at once at a player rank.</summary>
    public int GetOpenEmbassySlots(int playerRank) =>
        Enumerable.Range(1, EmbassySlots).Count(slot => GetMaxEmployeesCount(slot) <= playerRank);

    public static string GetLocalizationNameKey(string buildingId) => "#building_name_" + buildingId;
}
