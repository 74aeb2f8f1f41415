using System.Collections.Concurrent;

namespace Velmorin.SharedRules;

/// <summary>What each stella level of a fellow costs and brings.</summary>
public sealed class FellowStellaLevelDictionary : OrderedDictionary<int, FellowStellaLevelData>
{
    readonly ConcurrentDictionary<int, FellowStellaTotal> totals = new();

    public static FellowStellaLevelDictionary FromJson(string text) => RulesJson.ReadOrNew<FellowStellaLevelDictionary>(text);

    /// <summary>
    /// What a fellow of this stella level has from it. From level 1 on, the buffs of level 0 count too; the skills of a
    /// level rise when the next one is reached.
    /// </summary>
    public FellowStellaTotal GetTotal(int stellaLevel) => totals.GetOrAdd(stellaLevel, static (stellaLevel, levels) =>
    {
        var reached = stellaLevel > 0 ? Enumerable.Range(0, stellaLevel + 1).ToList() : [];
        var data = reached.Where(levels.ContainsKey).Select(level => levels[level]).ToList();
        var skills = reached.SkipLast(1).Where(levels.ContainsKey).SelectMany(level => levels[level].SkillUpgrades);
        return new(
            Sum(data.Select(level => level.AptitudeBuff)),
            Sum(data.Select(level => level.PowerBuff)),
            skills.CountBy(skillId => skillId).ToDictionary(),
            reached.Where(level => !levels.ContainsKey(level)).ToList());
    }, this);

    static BuffSum Sum(IEnumerable<StatsBuff> buffs) => buffs.Aggregate(new BuffSum(), (sum, buff) =>
        new(sum.BaseMult + buff.BMult.ToDecimal(), sum.Addition + buff.Add.ToDecimal(), sum.FinalMult + buff.FMult.ToDecimal()));
}

public sealed class FellowStellaLevelData
{
    public StatsBuff PowerBuff;
    public StatsBuff AptitudeBuff;
    public List<PriceConfig> Cost = [];

    /// <summary>Each time a skill stands here, it rises by one level.</summary>
    public List<string> SkillUpgrades = [];
}

/// <param name="SkillUpgrades">Skill id to the levels that the skill has gained.</param>
/// <param name="MissingLevels">Levels that the sheet forgot.</param>
public sealed record FellowStellaTotal(BuffSum Aptitude, BuffSum Power, IReadOnlyDictionary<string, int> SkillUpgrades,
    IReadOnlyList<int> MissingLevels);

public readonly record struct BuffSum(decimal BaseMult, decimal Addition, decimal FinalMult);
