namespace Velmorin.SharedRules.Village;

/// <summary>Every building that there is.</summary>
public sealed class VillageConfigDataProvider : IConfigDataProvider
{
    public OrderedDictionary<VillageBuildingType, VillageBuildingConfigData> buildings = [];

    public override string SheetName => "VillageBuildings";

    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        base.FillFromSheetData(data, configHash);
        buildings = [];
        foreach (var row in data)
        {
            var building = new VillageBuildingConfigData
            {
                villageBuildingType = row.Enum<VillageBuildingType>("building_type"),
                buildingCoreType = row.Enum<CoreType>("core_type"),
                max_employees_count = row.IntList("max_employees_count"),
            };
            if (!buildings.TryAdd(building.villageBuildingType, building))
            {
                throw row.Error("building_type", $"{building.villageBuildingType} stands twice");
            }
        }
    }
}
