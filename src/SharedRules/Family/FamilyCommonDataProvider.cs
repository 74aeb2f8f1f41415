namespace Velmorin.SharedRules.Family;

/// <summary>What is the same for all family members.</summary>
public sealed class FamilyCommonDataProvider : IConfigDataProvider
{
    public OrderedDictionary<FamilyBond, FamilyBondRequirement> BondRequirements = [];
    public List<FamilyConfigBuildingSkillData> BuildingSkills = [];
    public StellaLevelsOnRarity StellaLevelsOnRarity = [];

    public override string SheetName => "FamilyCommonData";

    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        base.FillFromSheetData(data, configHash);
        foreach (var row in data)
        {
            switch (row.Text("key"))
            {
                case "bond_requirements":
                    BondRequirements = row.Read("value", ReadBondRequirements);
                    break;
                case "building_skills":
                    BuildingSkills = row.Read("value", RulesJson.ReadOrNew<List<FamilyConfigBuildingSkillData>>);
                    break;
                case "stella_levels_on_rarity":
                    StellaLevelsOnRarity = row.Read("value", StellaLevelsOnRarity.Read);
                    break;
            }
        }
    }

    public FellowRarity GetRarity(FamilyConfigData configData, int stellaLevel, out int stellaLevelsOnRarity) =>
        StellaLevelsOnRarity.GetRarity(configData.BaseRarity, configData.MaxRarity, stellaLevel, out stellaLevelsOnRarity);

    /// <summary>The closest bond that these numbers reach.</summary>
    public FamilyBond GetMaxAvailableBond(int intimacy, int blessingPower, int totalFamily, bool ignoreTotalFamily = false) =>
        BondRequirements
            .Where(bond => intimacy >= bond.Value.Intimacy && blessingPower >= bond.Value.BlessingPower &&
                (ignoreTotalFamily || totalFamily >= bond.Value.TotalFamily))
            .Select(bond => bond.Key)
            .DefaultIfEmpty()
            .Max();

    /// <summary>Reads "Friendly:10;0;1,Loving:100;50;3".</summary>
    static OrderedDictionary<FamilyBond, FamilyBondRequirement> ReadBondRequirements(string text)
    {
        var requirements = new OrderedDictionary<FamilyBond, FamilyBondRequirement>();
        foreach (var item in CollectionUtils.StringToStringList(text, ','))
        {
            var (bond, numbers) = item.Split(':') is [var name, var list]
                ? (EnumParser<FamilyBond>.Convert(name), CollectionUtils.StringToIntList(list, ';'))
                : throw new FormatException($"\"{item}\" has not the form bond:intimacy;blessing;members");
            requirements.Add(bond, new FamilyBondRequirement(numbers[0], numbers[1], numbers[2]));
        }

        return requirements;
    }
}

public sealed record FamilyBondRequirement(int Intimacy, int BlessingPower, int TotalFamily);

/// <summary>A skill with which a member helps in the village.</summary>
public sealed class FamilyConfigBuildingSkillData
{
    public string Id = "";
    public string SkillId = "";
}
