namespace Velmorin.SharedRules;

/// <summary>Every fellow that there is.</summary>
public sealed class FellowDataProvider : IConfigDataProvider
{
    /// <summary>In the order of the sheet, in which the collection lists them.</summary>
    public OrderedDictionary<string, FellowConfigData> FellowDictionary = [];

    public override string SheetName => "Fellows";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        FellowDictionary = data.Having("id", this).ById(row => new FellowConfigData(row)
        {
            Type = row.Enum<CoreType>("type"),
            BaseAptitude = row.Int("aptitude_base"),
            InitialLevel = row.Int("level_initial"),
            BaseLevelCap = row.Int("level_max"),
            Set = row.OptionalText("set"),
            AptitudeSkills = row.OptionalRead("aptitude_skills", FellowUnlockableSkillData.ReadList, []),
            AwakenMaxLevel = row.OptionalRead("awaken_max_level", SheetRow.NumberOrZero, 0),
            AwakenSkills = row.OptionalRead("awaken_skills", FellowUnlockableSkillData.ReadList, []),
            StellaLevels = row.OptionalRead("stella_levels", FellowStellaLevelDictionary.FromJson, new() { [0] = new() }),
            OperationData = row.OptionalRead("operation_data", FellowOperationData.Read, new FellowOperationData()),
        });
    }

    public FellowConfigData? GetConfigData(string? id) => FellowDictionary.GetValueOrDefault(id ?? "");
}
