/*
 * Works out what the family members add to a fellow's aptitude and power. The six typed getters
 * only choose a calculation type and a buff type; FellowBuff then asks profile.Refresh for the
 * collected skills, with CollectFellowSkills as the factory, and sums those that apply to the
 * fellow. CollectFellowSkills walks the owned members and adds their skills from four sources to
 * one FellowSkillBuffs. GetBlessedPowers goes another way: it lets the fellow module compute all
 * powers twice, with and without one member's bought blessing levels, and returns the difference.
 */
namespace Velmorin.SharedRules;

/// <summary>What members add to fellows: the skills of their blessing, of their bond, of stella levels and of skins.</summary>
public sealed partial class FamilyModule
{
    const string Aptitude = "Aptitude", Power = "Power";

    public decimal FellowAptitudeBaseMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        FellowBuff(profile, fellow, StatBuffCalculationType.BaseMultiplier, Aptitude);

    public decimal FellowAptitudeAddBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        FellowBuff(profile, fellow, StatBuffCalculationType.Addition, Aptitude);

    public decimal FellowAptitudeFinalMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        FellowBuff(profile, fellow, StatBuffCalculationType.FinalMultiplier, Aptitude);

    public decimal FellowPowerBaseMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        FellowBuff(profile, fellow, StatBuffCalculationType.BaseMultiplier, Power);

    public decimal FellowPowerAddBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        FellowBuff(profile, fellow, StatBuffCalculationType.Addition, Power);

    public decimal FellowPowerFinalMultBuff(VelmorinGameProfile profile, FellowOwnedData fellow) =>
        FellowBuff(profile, fellow, StatBuffCalculationType.FinalMultiplier, Power);

    public decimal FellowBuff(VelmorinGameProfile profile, FellowOwnedData targetFellow, StatBuffCalculationType calculationType,
        string buffType) =>
        profile.Refresh.Get(() => new SkillsOfFamily(CollectFellowSkills(profile))).Buffs.Sum(targetFellow, calculationType, buffType);

    /// <summary>By fellow: the power that they would lose without the levels that were bought for this member's blessing.</summary>
    public Dictionary<string, ulong> GetBlessedPowers(VelmorinGameProfile profile, FamilyOwnedData member)
    {
        // The blessing skills are emptied on a copy, so the player's own profile keeps its levels.
        var unblessed = RulesJson.Copy(profile);
        // Only bought levels disappear: an unlocked blessing skill still counts with its
        // LevelInitial in the copy. The member has to be in the collection, since the result of
        // Find is used without a check.
        unblessed.Family.Collection!.Find(copy => copy.Id == member.Id)!.BlessingSkills = new();
        var without = rules.FellowModule.GetAllPowers(unblessed);
        // Powers are unsigned, so the subtraction is capped: 500 now and 520 without the blessing
        // gives 500 - 500 = 0 instead of wrapping to a huge number. Each fellow must appear in
        // both results, or the indexer throws.
        return rules.FellowModule.GetAllPowers(profile).ToDictionary(power => power.Key, power => power.Value - Math.Min(power.Value, without[power.Key]));
    }

    /// <summary>Everything that members have at work on fellows, in the order of the collection.</summary>
    FellowSkillBuffs CollectFellowSkills(VelmorinGameProfile profile)
    {
        var buffs = new FellowSkillBuffs(rules, profile, StringComparer.Ordinal, LogMissing);
        foreach (var member in profile.Family.Collection ?? [])
        {
            if (GetConfigData(profile, member.Id) is not { } config)
            {
                // A member without config is logged and left out, while the others still count.
                LogMissing($"family member {member.Id}!");
                continue;
            }
            foreach (var entry in Common(profile).BlessingSkills)
            {
                // The list of blessing skills is common to the members; the unlock conditions,
                // checked for this member's config, decide which of them are at work.
                if (buffs.Find(entry.SkillId) is { } skill && entry.IsUnlocked(profile, rules.QuestProgressController, For(config)))
                {
                    // A skill that was never bought counts as 0 bought levels. With LevelInitial
                    // 1, 12 bought and LevelMax 10, the level is min(10, 13) = 10.
                    var bought = member.BlessingSkills.GetValueOrDefault(skill.Id)?.UpgradeLevel ?? 0;
                    buffs.Add(skill, Math.Min(skill.LevelMax, skill.LevelInitial + bought), member);
                }
            }
            // Bonds and stella levels may lift their skills above the maximum.
            if (buffs.Find(config.SkillId ?? "", "!") is { } bondSkill)
            {
                buffs.Add(bondSkill, bondSkill.LevelInitial + config.GetSkillUpgradesAt(member.Bond), member);
            }
            foreach (var (skillId, levels) in GetStellaSkillUpgrades(config, member.StellaLevel))
            {
                if (buffs.Find(skillId, "!") is { } skill) buffs.Add(skill, skill.LevelInitial + levels, member);
            }
            foreach (var (skill, level) in Skins.GetSkillsAtWork(profile, member.Id, slotId => GetBoughtSkinSkillLevels(member, slotId), buffs))
            {
                buffs.Add(skill, level, member);
            }
        }
        return buffs;

        // Errors are logged under the name of FellowBuff, the public way in, and not under that of
        // the collecting method.
        void LogMissing(string what) => LogUtil.LogError(this, "Couldn't find config data for " + what, memberName: nameof(FellowBuff));
    }

    sealed record SkillsOfFamily(FellowSkillBuffs Buffs);
}
