namespace Velmorin.SharedRules;

/// <summary>What fellows do for the village: the one who works in a building raises its income, the awakened raise limits.</summary>
public sealed partial class FellowModule
{
    public decimal FellowBuildingIncomeBaseMultiplierBuff(VelmorinGameProfile profile, GoldCalculator.BuildingWrapper target) =>
        FellowBuildingIncomeBuff(profile, target, StatBuffCalculationType.BaseMultiplier);

    public decimal FellowBuildingIncomeMultiplierBuff(VelmorinGameProfile profile, GoldCalculator.BuildingWrapper target) =>
        FellowBuildingIncomeBuff(profile, target, StatBuffCalculationType.FinalMultiplier);

    /// <summary>What fellows add to a building's income before its buffs: a thousandth of all power stands behind each.</summary>
    public decimal FellowBuildingBaseValueIncomeAdditionBuff(VelmorinGameProfile profile, GoldCalculator.BuildingWrapper target) =>
        FellowBuildingIncomeBuff(profile, target, StatBuffCalculationType.Addition) + profile.Statistic.FellowPower * 0.001m;

    public decimal FellowBuildingIncomeBuff(VelmorinGameProfile profile, GoldCalculator.BuildingWrapper target,
        StatBuffCalculationType calculationType) =>
        (target.ServerData?.fellows ?? []).Sum(id => GetFellowBuildingBuffValue(profile,
            profile.Fellows.Collection?.Find(fellow => fellow.Id == id), target.configData, calculationType));

    public decimal GetFellowBuildingBuffValue(VelmorinGameProfile profile, FellowOwnedData? fellow,
        VillageBuildingConfigData buildingConfigData, StatBuffCalculationType calculationType)
    {
        if (fellow is null || GetConfigData(profile, fellow.Id)?.OperationData is not { SkillId: { Length: > 0 } operationSkill } operation)
        {
            return 0;
        }
        var effects = operation.AdditionalEffects
            .Where(effect => effect.IsUnlocked(profile, rules.QuestProgressController))
            .Select(effect => effect.SkillId);
        return SumBuildingSkills(profile, fellow, buildingConfigData, effects.Prepend(operationSkill), calculationType,
            BuildingBuffType.Earning, FellowSkillCategory.Operation);
    }

    public decimal FellowBuildingLevelLimitAdditionBuff(VelmorinGameProfile profile, VillageBuildingConfigData target) =>
        GetFellowBuildingLevelLimitBuffValue(profile, target, StatBuffCalculationType.Addition);

    /// <summary>Of all fellows, wherever they work.</summary>
    public decimal GetFellowBuildingLevelLimitBuffValue(VelmorinGameProfile profile, VillageBuildingConfigData target,
        StatBuffCalculationType calculationType) =>
        (profile.Fellows.Collection ?? []).Sum(fellow => GetFellowBuildingLevelLimitBuffValue(profile, fellow, target, calculationType));

    public decimal GetFellowBuildingLevelLimitBuffValue(VelmorinGameProfile profile, FellowOwnedData? fellow,
        VillageBuildingConfigData buildingConfigData, StatBuffCalculationType calculationType) =>
        fellow is not null && GetConfigData(profile, fellow.Id) is { } config
            ? SumBuildingSkills(profile, fellow, buildingConfigData, config.AwakenSkills.Select(skill => skill.SkillId), calculationType,
                BuildingBuffType.LevelLimit, FellowSkillCategory.AwakenEffect)
            : 0;

    decimal SumBuildingSkills(VelmorinGameProfile profile, FellowOwnedData fellow, VillageBuildingConfigData building,
        IEnumerable<string> skillIds, StatBuffCalculationType calculationType, BuildingBuffType buffType, FellowSkillCategory category)
    {
        var skills = rules.Config<SkillsDataProvider>(profile).Skills;
        var mathFunctions = rules.Config<MathFunctions>(profile);
        return skillIds
            .Select(skills.GetValueOrDefault)
            .Where(skill => skill?.BuffCalculation == calculationType &&
                EnumParser<BuildingBuffType>.TryConvert(skill.BuffType, out var type) && type == buffType &&
                rules.SkillModule.VillageBuildingFitsBuffTarget(skill, building))
            .Sum(skill => skill!.GetValue(GetSkillLevel(profile, skill.Id, category, fellow), mathFunctions));
    }
}
