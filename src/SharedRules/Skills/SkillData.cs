namespace Velmorin.SharedRules;

/// <summary>One skill: what it raises, for whom, and what its levels cost.</summary>
public sealed partial class SkillData
{
    MathExpression? levelValue, levelCost;

    public string Id = "";
    public string Icon = "";

    /// <summary>The value at a level.</summary>
    public string LevelValueFunction = "";
    public StatBuffCalculationType BuffCalculation;
    public BuffTargetData? BuffTarget;

    /// <summary>What is raised: a name such as "Power" or "Earning", or for resources the commands that bring them.</summary>
    public string BuffType = "";

    /// <summary>The price of a bought level, counted from 1.</summary>
    public string LevelCostFunction = "";
    public string CostResourceId = "";

    /// <summary>The level before any upgrade.</summary>
    public int LevelInitial;
    public int LevelMax;

    public MathExpression LevelValue(MathFunctions mathFunctions) => levelValue ??= new(LevelValueFunction, mathFunctions);

    public MathExpression LevelCost(MathFunctions mathFunctions) => levelCost ??= new(LevelCostFunction, mathFunctions);

    public decimal GetValue(int skillLevel, MathFunctions mathFunctions) => LevelValue(mathFunctions).Evaluate(skillLevel).ToDecimal();

    /// <summary>The price of the next levels. The formula counts bought levels from 1.</summary>
    public ulong GetUpgradeCost(int boughtLevels, int levels, MathFunctions mathFunctions) =>
        StepPrices.Sum(boughtLevels, levels, level => RulesMath.RoundToUInt64(LevelCost(mathFunctions).Evaluate(level)));
}
