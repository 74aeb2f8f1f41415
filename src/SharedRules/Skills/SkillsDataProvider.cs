namespace Velmorin.SharedRules.Skills;

/// <summary>The skills of fellows, family members and their skins.</summary>
public sealed class SkillsDataProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, SkillData> Skills = [];

    public override string SheetName => "Skills";

    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        base.FillFromSheetData(data, configHash);
        Skills = data.ById(row => new SkillData { Id = row.Text("id"), LevelInitial = row.Int("level_initial") });
    }
}

public sealed class SkillData
{
    public string Id = "";

    /// <summary>The level before any upgrade.</summary>
    public int LevelInitial;
}
