/*
 * Turns the artifact sheet into config objects that are looked up by artifact id.
 * FillFromSheetData builds one ArtifactConfigData from each row and calls ParseBinaryUnlocks to
 * join three comma-separated cells into the conditions of the materia slots. The aptitude formula
 * is stored as text and becomes an expression only when AptitudeOfLevel is first called.
 */
namespace Velmorin.SharedRules;

/// <summary>Every artifact that there is.</summary>
public sealed class ArtifactsConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<string, ArtifactConfigData> artifacts = [];

    public override string SheetName => "Artifacts";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        // Starting from an empty dictionary drops the rows of an earlier load; Add would throw on
        // their ids, as it does on an id that is repeated in the sheet.
        artifacts = [];
        data.ReadEach("id", "Error parsing row {0} in ArtifactsConfig. {1}", row => artifacts.Add(row.Text("id"), new ArtifactConfigData
        {
            Id = row.Text("id"),
            Aptitude = row.Text("aptitude"),
            UpgradePrice = row.UInt64("upgrade_price"),
            Image = row.Text("image"),
            ResourcesForRecycle = row.Read("recycle_resource_id", ids =>
                RewardBase.CreateResourceRewards(ids, row.Text("recycle_resource_value"))),
            Rarity = row.Enum<FellowRarity>("rarity"),
            MaxLevel = row.Int("max_level", 0),
            AwakenCount = row.Int("awaken_count", 0),
            BaseSkillsCount = row.Int("base_skills_count", 0),
            MateriaMaxLevel = row.Int("materia_max_level", 0),
            MateriaUpgradePrice = row.UInt64("materia_upgrade_price", 0),
            AptitudeForMateriaLvl = row.Int("aptitude_for_materia_lvl", 0),
            MateriasCount = row.Int("materias_count", 0),
            AwakenLevelsAddSkill = row.IntList("awaken_levels_add_skill"),
            MateriaAwakenLevelsAddSkill = row.IntList("materia_awaken_levels_add_skill"),
            MateriasUnlocks = row.Read("materia_unlock_type", types =>
                ParseBinaryUnlocks(types, row.Text("materia_unlock_value"), row.Text("materia_unlock_modulation"))),
            MateriaIcon = row.Text("materia_icon"),
        }));
    }

    /// <summary>Here a comma begins the condition of the next slot.</summary>
    public static List<BinaryQuest> ParseBinaryUnlocks(string types, string values, string modulations)
    {
        // The three lists are matched by position, and empty entries keep their place. Types "a,b"
        // with values "1,2" and modulations ",z" give a with 1 and no modulation, then b with 2
        // and z. Each type needs its own entry in modulations too.
        var (typesSplit, valuesSplit, modulationsSplit) = (types.Split(','), values.Split(','), modulations.Split(','));
        return typesSplit.Length == valuesSplit.Length
            ? typesSplit.Select((type, i) => new BinaryQuest(type, valuesSplit[i], modulationsSplit[i])).ToList()
            : throw new FormatException("!!! typesSplit.Length != valuesSplit.Length !!!");
    }
}

public sealed class ArtifactConfigData
{
    MathExpression? aptitudeOfLevel;

    public string Id = "";

    /// <summary>A formula of the artifact's level.</summary>
    public string Aptitude = "";
    public ulong UpgradePrice;
    public string Image = "";
    /// <summary>
    /// Recycling counts only rewards in the artifact upgrade and awaken resources.
    /// </summary>
    public List<RewardBase> ResourcesForRecycle = [];
    public FellowRarity Rarity;
    /// <summary>
    /// The limit before buffs; GetArtifactMaxLevel adds those.
    /// </summary>
    public int MaxLevel;
    /// <summary>
    /// The highest awaken level; at 0 the artifact can't be awakened.
    /// </summary>
    public int AwakenCount;

    /// <summary>Enhance slots of a new artifact.</summary>
    public int BaseSkillsCount;
    public int MateriaMaxLevel;
    public ulong MateriaUpgradePrice;
    public int AptitudeForMateriaLvl;
    public int MateriasCount;

    /// <summary>The awaken levels that bring another enhance slot.</summary>
    public List<int> AwakenLevelsAddSkill = [];

    /// <summary>The limit breaks that bring a materia another skill.</summary>
    public List<int> MateriaAwakenLevelsAddSkill = [];

    /// <summary>One condition for each materia slot.</summary>
    public List<BinaryQuest> MateriasUnlocks = [];
    public string MateriaIcon = "";

    /// <summary>
    /// Parsed once and then kept, so later calls return the expression built with the first
    /// caller's mathFunctions and the Aptitude of that moment.
    /// </summary>
    public MathExpression AptitudeOfLevel(MathFunctions mathFunctions) => aptitudeOfLevel ??= new(Aptitude, mathFunctions);
}
