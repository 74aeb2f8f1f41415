using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>What raises aptitude and power.</summary>
public sealed partial class FellowModule
{
    /// <summary>Under this name a fellow keeps the power that items and rewards gave.</summary>
    public const string ResourcesBuffName = "Resources";

    void RegisterBuffs()
    {
        var aptitude = rules.FellowAptitudeBuffCalculator;
        aptitude.RegisterBuffs("LimitBreak", additionBuff: LimitBreakAptitudeBuff);
        aptitude.RegisterBuffs("Skills", SkillsAptitudeBaseMultBuff, SkillsAptitudeAdditionBuff, SkillsAptitudeFinalMultBuff);
        aptitude.RegisterBuffs("Stella", StellaAptitudeBaseMultBuff, StellaAptitudeAdditionBuff, StellaAptitudeFinalMultBuff);

        var power = rules.FellowPowerBuffCalculator;
        power.RegisterBuffs("Skills", SkillsPowerBaseMultBuff, SkillsPowerAdditionBuff, SkillsPowerFinalMultBuff);
        power.RegisterBuffs("Awaken", AwakenPowerBaseMultBuff, AwakenPowerAdditionBuff);
        power.RegisterBuffs("Stella", StellaPowerBaseMultBuff, StellaPowerAdditionBuff, StellaPowerFinalMultBuff);
        power.RegisterBuffs(RoamingCommandProcessor.FeatureName,
            additionBuff: (_, fellow) => fellow.FixedPowerBonus.GetValueOrDefault(RoamingCommandProcessor.FeatureName));
        power.RegisterBuffs(ResourcesBuffName, additionBuff: (_, fellow) => fellow.FixedPowerBonus.GetValueOrDefault(ResourcesBuffName));

        rules.VillageBuildingBuffCalculator.RegisterBuffs("Fellow",
            FellowBuildingIncomeBaseMultiplierBuff, finalMultBuff: FellowBuildingIncomeMultiplierBuff);
        rules.VillageBuildingLevelLimitBuffCalculator.RegisterBuffs("Fellow", additionBuff: FellowBuildingLevelLimitAdditionBuff);
    }

    /// <summary>Only the last limit break counts.</summary>
    public decimal LimitBreakAptitudeBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        rules.Config<FellowCommonDataProvider>(profile).GetLimitBreak(fellow.LastLimitBreakLevel)?.Aptitude ?? 0;

    public decimal SkillsAptitudeBaseMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        SkillsBuff(profile, fellow, StatBuffCalculationType.BaseMultiplier, "Aptitude");

    public decimal SkillsAptitudeAdditionBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        SkillsBuff(profile, fellow, StatBuffCalculationType.Addition, "Aptitude");

    public decimal SkillsAptitudeFinalMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        SkillsBuff(profile, fellow, StatBuffCalculationType.FinalMultiplier, "Aptitude");

    public decimal SkillsPowerBaseMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        SkillsBuff(profile, fellow, StatBuffCalculationType.BaseMultiplier, "Power");

    public decimal SkillsPowerAdditionBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        SkillsBuff(profile, fellow, StatBuffCalculationType.Addition, "Power");

    public decimal SkillsPowerFinalMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        SkillsBuff(profile, fellow, StatBuffCalculationType.FinalMultiplier, "Power");

    public decimal AwakenPowerBaseMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        rules.Config<FellowCommonDataProvider>(profile).GetAwakenLevelPowerBaseMult(fellow.AwakenLevel).ToDecimal();

    public decimal AwakenPowerAdditionBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        rules.Config<FellowCommonDataProvider>(profile).GetAwakenLevelPowerAdd(fellow.AwakenLevel);

    public decimal StellaAptitudeBaseMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        GetStellaAptitudeBuff(profile, fellow).BaseMult;

    public decimal StellaAptitudeAdditionBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        GetStellaAptitudeBuff(profile, fellow).Addition;

    public decimal StellaAptitudeFinalMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        GetStellaAptitudeBuff(profile, fellow).FinalMult;

    public decimal StellaPowerBaseMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        GetStellaPowerBuff(profile, fellow).BaseMult;

    public decimal StellaPowerAdditionBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        GetStellaPowerBuff(profile, fellow).Addition;

    public decimal StellaPowerFinalMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        GetStellaPowerBuff(profile, fellow).FinalMult;

    public BuffSum GetStellaAptitudeBuff(VelmorinGameProfile profile, FellowOwnedData ownedData) =>
        GetStellaTotal(profile, ownedData)?.Aptitude ?? default;

    public BuffSum GetStellaPowerBuff(VelmorinGameProfile profile, FellowOwnedData ownedData) =>
        GetStellaTotal(profile, ownedData)?.Power ?? default;

    /// <summary>
    /// What the skills of all fellows add to one of them: a skill may help its owner, others or everybody.
    /// </summary>
    /// <param name="filter">Leaves out the skills of some fellows.</param>
    public decimal SkillsBuff(VelmorinGameProfile profile, FellowOwnedData targetFellow, StatBuffCalculationType calculationType,
        string buffType, Predicate<FellowOwnedData>? filter = null) =>
        profile.Refresh.Get(() => new SkillsOfFellows(CollectSkills(profile))).Buffs
            .Sum(targetFellow, calculationType, buffType, filter);

    FellowStellaTotal? GetStellaTotal(VelmorinGameProfile profile, FellowOwnedData fellow, [CallerMemberName] string caller = "")
    {
        var total = FindConfig(profile, fellow.Id, caller)?.StellaLevels.GetTotal(fellow.StellaLevel);
        foreach (var level in total?.MissingLevels ?? [])
        {
            LogUtil.LogError(this, $"No stella level data found for fellow {fellow.Id} at level {level}.", memberName: caller);
        }
        return total;
    }

    sealed record SkillsOfFellows(FellowSkillBuffs Buffs);
}
