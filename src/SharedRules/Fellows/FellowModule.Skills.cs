/*
 * Works out skill levels as the initial level from the skill sheet plus what the fellow has
 * gained, where the category decides the source of the gain. Single questions go through
 * FindSkill, which logs missing data and leads to a level of 0. IsSkillUnlocked judges one skill
 * by its category's rule, while CollectSkills walks all owned fellows and puts every skill at
 * work, with its level, into one FellowSkillBuffs. Bought levels lie in the fellow's Skills list
 * under a skill id or a skin's slot id, so both kinds are read by GetBoughtLevels.
 */
using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>Which skills fellows have, and at which levels.</summary>
public sealed partial class FellowModule
{
    /// <summary>
    /// The base on which GetSkillLevel builds: an initial level of 1 and an awaken level of 3 make
    /// 4 for an awakening skill.
    /// </summary>
    public int GetInitialSkillLevel(VelmorinGameProfile profile, string skillId, FellowOwnedData fellow) =>
        FindSkill(profile, skillId, fellow)?.LevelInitial ?? 0;

    /// <summary>
    /// The limit from the sheet, whatever the fellow has reached so far. An unknown skill gives 0.
    /// </summary>
    public int GetMaxSkillLevel(VelmorinGameProfile profile, string skillId, FellowOwnedData fellow) =>
        FindSkill(profile, skillId, fellow)?.LevelMax ?? 0;

    /// <summary>Awakening and stella levels raise their skills by themselves; levels of all others are bought.</summary>
    public int GetSkillLevel(VelmorinGameProfile profile, string skillId, FellowSkillCategory category, FellowOwnedData ownedFellowData) =>
        GetInitialSkillLevel(profile, skillId, ownedFellowData) + category switch
        {
            FellowSkillCategory.AwakenEffect => ownedFellowData.AwakenLevel,
            FellowSkillCategory.Stella => GetStellaSkillUpgrades(profile, ownedFellowData).GetValueOrDefault(skillId),
            _ => GetBoughtLevels(ownedFellowData, skillId),
        };

    /// <param name="id">A skill, or the slot of a skin's skill.</param>
    public static int GetBoughtLevels(FellowOwnedData fellow, string id) =>
        fellow.Skills.Find(skill => skill.Id == id)?.UpgradeLevel ?? 0;

    /// <summary>Skill id to the levels that stella levels have given it.</summary>
    public IReadOnlyDictionary<string, int> GetStellaSkillUpgrades(VelmorinGameProfile profile, FellowOwnedData ownedData) =>
        FindConfig(profile, ownedData.Id) is { } config
            ? GetStellaSkillUpgrades(config, ownedData.StellaLevel)
            : new Dictionary<string, int>();

    /// <summary>
    /// Needs only the sheet and a level, so it also answers for a level that the fellow doesn't
    /// have.
    /// </summary>
    public IReadOnlyDictionary<string, int> GetStellaSkillUpgrades(FellowConfigData configData, int currentStellaLevel)
    {
        var total = configData.StellaLevels.GetTotal(currentStellaLevel);
        // Only gaps below the current level are logged: at level 3 a missing level 1 is reported,
        // a missing level 3 is not. The total is returned in either case.
        foreach (var level in total.MissingLevels.Where(level => level < currentStellaLevel))
        {
            LogUtil.LogError(this, $"Stella level data not found for level {level}");
        }
        return total.SkillUpgrades;
    }

    /// <param name="lockReason">What the player still has to do; empty without a language.</param>
    public bool IsSkillUnlocked(string skillId, FellowOwnedData? ownedData, FellowSkillCategory category,
        VelmorinGameProfile profile, out string lockReason, ILocalization? localization = null)
    {
        // Stays empty for the stella and operation categories, which give only a yes or no.
        lockReason = "";
        if (ownedData is null)
        {
            LogUtil.LogError(this, "Owned fellow data is null.");
            return false;
        }
        if (FindConfig(profile, ownedData.Id) is not { } config) return false;
        switch (category)
        {
            case FellowSkillCategory.Aptitude:
                return IsConditionMet(config.AptitudeSkills, "skill", out lockReason);
            case FellowSkillCategory.AwakenEffect:
                return IsConditionMet(config.AwakenSkills, "fellowSkill", out lockReason);
            // No condition is checked here: a stella skill is open as soon as the levels reached
            // so far list it among their upgrades.
            case FellowSkillCategory.Stella:
                return GetStellaSkillUpgrades(config, ownedData.StellaLevel).ContainsKey(skillId);
            // A fellow has one operation skill, so only its id is compared.
            case FellowSkillCategory.Operation:
                return skillId == config.OperationData.SkillId;
            default:
                return false;
        }

        bool IsConditionMet(List<FellowUnlockableSkillData> skills, string kind, out string reason)
        {
            // Needed when the skill is not in the list: IsUnlocked is then not called, and the
            // answer is false with an empty reason.
            reason = "";
            // A condition that throws makes the skill count as locked, and the error is logged
            // instead of reaching the caller.
            try
            {
                return skills.Find(skill => skill.SkillId == skillId)
                    ?.IsUnlocked(profile, rules.QuestProgressController, localization, out reason) ?? false;
            }
            catch (Exception fault)
            {
                LogUtil.LogError(this, $"[{category}] Error checking if {kind} {skillId} is unlocked for fellow {ownedData.Id}. {fault}",
                    memberName: nameof(IsSkillUnlocked));
                return false;
            }
        }
    }

    /// <summary>Everything that fellows have at work on fellows, in the order of the collection.</summary>
    FellowSkillBuffs CollectSkills(VelmorinGameProfile profile)
    {
        var buffs = new FellowSkillBuffs(rules, profile, StringComparer.OrdinalIgnoreCase, LogMissing);
        foreach (var fellow in profile.Fellows.Collection ?? [])
        {
            // Only this fellow is skipped; the others still count.
            if (GetConfigData(profile, fellow.Id) is not { } config)
            {
                LogMissing($"fellow {fellow.Id}!");
                continue;
            }
            foreach (var entry in config.AptitudeSkills)
            {
                // The gain is the fellow's own purchases: an initial level of 1 with 4 bought
                // levels works at 5.
                if (FindUnlocked(entry) is { } skill) buffs.Add(skill, skill.LevelInitial + GetBoughtLevels(fellow, skill.Id), fellow);
            }
            foreach (var entry in config.AwakenSkills)
            {
                // One awaken level raises all of the fellow's unlocked awakening skills alike.
                if (FindUnlocked(entry) is { } skill) buffs.Add(skill, skill.LevelInitial + fellow.AwakenLevel, fellow);
            }
            // These need no unlock check, since a skill is listed only through the stella levels
            // reached.
            foreach (var (skillId, levels) in GetStellaSkillUpgrades(config, fellow.StellaLevel))
            {
                if (buffs.Find(skillId, "!") is { } skill) buffs.Add(skill, skill.LevelInitial + levels, fellow);
            }
            // Bought levels of skin skills are stored by slot, so the skin rules get a lookup for
            // this fellow. The level that comes back is used as it is; adding the initial or
            // bought levels here would count them twice.
            foreach (var (skill, level) in Skins.GetSkillsAtWork(profile, fellow.Id, slotId => GetBoughtLevels(fellow, slotId), buffs))
            {
                buffs.Add(skill, level, fellow);
            }
        }
        return buffs;

        // Null both for an unknown skill and for a locked one. The condition is evaluated only
        // once the skill has been found.
        SkillData? FindUnlocked(FellowUnlockableSkillData entry) =>
            buffs.Find(entry.SkillId) is { } skill && entry.IsUnlocked(profile, rules.QuestProgressController) ? skill : null;

        // Messages appear in the log under the name of SkillsBuff, not of CollectSkills.
        void LogMissing(string what) => LogUtil.LogError(this, "Couldn't find config data for " + what, memberName: nameof(SkillsBuff));
    }

    /// <summary>
    /// The compiler fills in the caller, so the log names the method that asked. The fellow serves
    /// only to check that its config exists; whether the skill belongs to that fellow is not
    /// tested.
    /// </summary>
    SkillData? FindSkill(VelmorinGameProfile profile, string skillId, FellowOwnedData fellow, [CallerMemberName] string caller = "")
    {
        if (GetConfigData(profile, fellow.Id) is null)
        {
            LogUtil.LogError(this, $"Couldn't find config data for fellow {fellow.Id}!", memberName: caller);
            return null;
        }
        var skill = rules.Config<SkillsDataProvider>(profile).Skills.GetValueOrDefault(skillId);
        if (skill is null) LogUtil.LogError(this, $"Couldn't find config data for skill {skillId}!", memberName: caller);
        return skill;
    }
}
