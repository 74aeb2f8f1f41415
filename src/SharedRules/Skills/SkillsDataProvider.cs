namespace Velmorin.SharedRules;

/// <summary>The skills of fellows, family members and their skins.</summary>
public sealed class SkillsDataProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, SkillData> Skills = [];

    public override string SheetName => "Skills";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Skills = data.Having("id", this).ById(row => new SkillData
        {
            Id = row.Text("id"),
            Icon = row.OptionalText("icon"),
            LevelValueFunction = row.OptionalText("level_value_function"),
            BuffCalculation = row.OptionalEnum<StatBuffCalculationType>("buff_calculation"),
            BuffTarget = row.Has("buff_target") ? new BuffTargetData(row.Text("buff_target")) : null,
            BuffType = row.OptionalText("buff_type"),
            LevelCostFunction = row.OptionalText("level_cost_function"),
            CostResourceId = row.OptionalText("cost_resource"),
            LevelInitial = row.OptionalRead("level_initial", SheetRow.NumberOrZero, 0),
            LevelMax = row.OptionalRead("level_max", SheetRow.NumberOrZero, 0),
        });
    }
}
