/*
 * Works out which stella and blessing skills a member has, deriving both from the profile and the
 * config so that no separate unlock flag is stored. Stella skills come from counting the listings
 * in the levels already passed, and blessing skills from the unlock condition of their config
 * entry. IsSkillUnlocked picks the way by category and uses the same stella count as the public
 * dictionary.
 */
namespace Velmorin.SharedRules;

/// <summary>Which skills members have.</summary>
public sealed partial class FamilyModule
{
    /// <summary>Skill id to the levels that stella levels have given it.</summary>
    public Dictionary<string, int> GetStellaSkillUpgrades(VelmorinGameProfile profile, FamilyOwnedData ownedData) =>
        FindConfig(profile, ownedData.Id) is { } config ? GetStellaSkillUpgrades(config, ownedData.StellaLevel) : [];

    /// <summary>The skills of a stella level rise when the next one is reached.</summary>
    public Dictionary<string, int> GetStellaSkillUpgrades(FamilyConfigData configData, int currentStellaLevel)
    {
        var upgrades = new Dictionary<string, int>();
        // The bound is exclusive: at stella level 2 the entries 0 and 1 are read, so a skill
        // listed in both ends at 2, and at level 0 the result is empty.
        for (var level = 0; level < currentStellaLevel; level++)
        {
            if (!configData.StellaLevels.TryGetValue(level, out var data))
            {
                // A gap in the config costs the upgrades of that level but doesn't stop the later
                // ones from counting.
                LogUtil.LogError(this, $"Stella level data not found for level {level}");
                continue;
            }
            foreach (var skillId in data.SkillUpgrades) upgrades[skillId] = upgrades.GetValueOrDefault(skillId) + 1;
        }
        return upgrades;
    }

    public bool IsSkillUnlocked(string skillId, FamilyOwnedData? ownedData, FamilySkillCategory category, VelmorinGameProfile profile) =>
        IsSkillUnlocked(skillId, ownedData, category, profile, out _);

    /// <param name="lockReason">What the player still has to do.</param>
    public bool IsSkillUnlocked(string skillId, FamilyOwnedData? ownedData, FamilySkillCategory category,
        VelmorinGameProfile profile, out string lockReason, ILocalization? localization = null)
    {
        // Set first because the early return, the stella case and a blessing skill missing from
        // the config leave it untouched; a false result can therefore come with an empty reason.
        lockReason = "";
        if (ownedData is null || FindConfig(profile, ownedData.Id) is not { } config) return false;
        // For a stella skill, being listed in one passed level is enough. A blessing condition is
        // shared by members, so For(config) puts this member's id into it.
        return category switch
        {
            FamilySkillCategory.Stella => GetStellaSkillUpgrades(config, ownedData.StellaLevel).ContainsKey(skillId),
            FamilySkillCategory.Blessing => Common(profile).BlessingSkills.Find(skill => skill.SkillId == skillId)
                ?.IsUnlocked(profile, rules.QuestProgressController, localization, out lockReason, For(config)) ?? false,
            _ => false,
        };
    }
}
