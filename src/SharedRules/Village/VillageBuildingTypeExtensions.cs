namespace Velmorin.SharedRules;

public static class VillageBuildingTypeExtensions
{
    /// <summary>The farm earns by taps, the embassy by its ambassadors; all others by the people who work there.</summary>
    public static bool HasEmployeeIncome(this VillageBuildingType type) =>
        type is not (VillageBuildingType.FishFarm or VillageBuildingType.Embassy);

    public static string NameKey(this VillageBuildingType type) => VillageBuildingConfigData.GetLocalizationNameKey(type.ToString());
}
