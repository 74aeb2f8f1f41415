/*
 * Turns the rows of the buildings sheet into one config per building type, which the village's
 * command handlers look up by type for prices, level limits and incomes. The dictionary is empty
 * until FillFromSheetData has run.
 */
namespace Velmorin.SharedRules;

/// <summary>Every building that the village can have.</summary>
public sealed class VillageConfigDataProvider : IConfigDataProvider
{
    /// <summary>In the order of the sheet.</summary>
    public OrderedDictionary<VillageBuildingType, VillageBuildingConfigData> buildings = [];

    public override string SheetName => "VillageBuildings";

    protected override string NoRowsError => "BuildingConfigData data == null || data.Count == 0";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        // Builds a new dictionary and replaces the old one whole, so nothing from an earlier load
        // remains. The building_type column gives both the key and the type inside the config. A
        // max_level of 0 still lets the building be built at level 1, but it can't be upgraded
        // unless fellows raise the limit.
        buildings = data.Having("building_type", this).ByEnum<VillageBuildingType, VillageBuildingConfigData>(row => new()
        {
            villageBuildingType = row.Enum<VillageBuildingType>("building_type"),
            buildingCoreType = row.Enum<CoreType>("core_type"),
            binaryQuestUnlock = row.Unlock("unlock"),
            show_can_build_Unlock = row.Unlock("show_unlock"),
            employee_cost = row.Text("employee_cost"),
            build_price = row.UInt64("build_price"),
            max_level = row.Read("max_level", SheetRow.NumberOrZero),
            max_employees_count = row.IntList("max_employees_count"),
            fellows_requirements = row.IntList("fellows_requirements"),
            employee_income = row.IntList("employee_income"),
            income_multiplier = row.IntList("income_multiplier"),
            upgrade_id_cost = row.TextList("upgrade_id_cost"),
            upgrade_cost = row.UInt64List("upgrade_cost"),
            auto_tap = row.IntList("auto_tap"),
            bonus = row.IntList("bonus"),
        }, "building_type");
        LogUtil.Log(this, $"Loaded {buildings.Count} buildings");
    }
}
