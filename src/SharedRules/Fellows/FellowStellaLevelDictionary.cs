namespace Velmorin.SharedRules.Fellows;

/// <summary>What each stella level of a fellow costs and brings.</summary>
public sealed class FellowStellaLevelDictionary : OrderedDictionary<int, FellowStellaLevelData>
{
    public static FellowStellaLevelDictionary FromJson(string text) => RulesJson.ReadOrNew<FellowStellaLevelDictionary>(text);
}

public sealed class FellowStellaLevelData
{
    public StatsBuff PowerBuff;
    public StatsBuff AptitudeBuff;
    public List<PriceConfig> Cost = [];

    /// <summary>Each time a skill stands here, it rises by one level.</summary>
    public List<string> SkillUpgrades = [];
}
