/*
 * Adds up what the player's members and their skins contribute to buildings, resources,
 * ambassadors, artifacts, intimacy and blessing power. The constructor of the module registers the
 * short methods with the matching calculators, and these delegate to a few shared sums.
 * SumOwnSkills walks the members and lets a predicate choose the fitting skills; SumSkinUpgrades
 * walks the owned skins of one member. Building crafts have their own sum, because equal levels
 * among members count once. Nothing here changes the profile.
 */
using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>What members add to the village: crafts raise buildings; their own skills raise other things. And what skins give their wearers.</summary>
public sealed partial class FamilyModule
{
    /// <summary>A craft counts once for each level at which somebody masters it.</summary>
    public decimal BuildingIncomeBuildingSkillsBuff(VelmorinGameProfile profile, GoldCalculator.BuildingWrapper building)
    {
        // Craft id to the distinct upgrade counts found among the members. The set is what drops
        // duplicates: members at 3, 3 and 5 leave 3 and 5.
        var levels = new OrderedDictionary<string, HashSet<int>>();
        foreach (var member in profile.Family.Collection ?? [])
        {
            // A member without config is left out entirely, crafts included.
            if (GetConfigData(profile, member.Id) is null)
            {
                LogUtil.LogError(this, $"Couldn't find config data for family member {member.Id}!");
                continue;
            }
            foreach (var (id, craft) in member.BuildingSkills)
            {
                levels.TryAdd(id, []);
                levels[id].Add(craft.LevelUpgradeCount);
            }
        }
        var skills = rules.Config<SkillsDataProvider>(profile).Skills;
        var mathFunctions = rules.Config<MathFunctions>(profile);
        var total = 0m;
        foreach (var (id, upgrades) in levels)
        {
            // The pattern also rejects a craft whose SkillId is null or empty, so the skill lookup
            // below gets a usable key.
            if (Common(profile).BuildingSkills.Find(craft => craft.Id == id) is not { SkillId: { Length: > 0 } skillId })
            {
                LogUtil.LogError(this, "No skill for data for family building skill " + id);
            }
            else if (!skills.TryGetValue(skillId, out var skill))
            {
                LogUtil.LogError(this, "Couldn't find config data for skill " + skillId);
            }
            else if (rules.SkillModule.BuildingFitsBuffTarget(skill.BuffTarget, building.configData))
            {
                // Upgrade counts are added to the initial level. With LevelInitial 1 and the
                // counts 3 and 5, the values at levels 4 and 6 are summed; a count of 0 still
                // gives the value at the initial level.
                total += upgrades.Sum(upgrade => GetSkillValue(skill, skill.LevelInitial + upgrade, mathFunctions));
            }
        }
        return total;
    }

    /// <summary>
    /// The form without a type fits the delegate that the resource calculator takes; the
    /// calculation type is fixed here.
    /// </summary>
    public decimal FamilyResourcesIncomeMultiplierBuff(VelmorinGameProfile profile, ResourcesBuffData resource) =>
        FamilyResourcesIncomeMultiplierBuff(profile, resource, StatBuffCalculationType.FinalMultiplier);

    public decimal FamilyResourcesIncomeAdditionBuff(VelmorinGameProfile profile, ResourcesBuffData resource) =>
        FamilyResourcesIncomeMultiplierBuff(profile, resource, StatBuffCalculationType.Addition);

    /// <summary>
    /// Serves additions as well as multipliers, despite its name: the type passed in decides which
    /// skills fit.
    /// </summary>
    public decimal FamilyResourcesIncomeMultiplierBuff(VelmorinGameProfile profile, ResourcesBuffData resource, StatBuffCalculationType type) =>
        SumOwnSkills(profile, skill => rules.SkillModule.ResourceFitsBuffTarget(skill, resource, type));

    public decimal FamilyAmbassadorIncomeMultiplierBuff(VelmorinGameProfile profile, AmbassadorServerData ambassador) =>
        FamilyAmbassadorIncomeMultiplierBuff(profile, ambassador, StatBuffCalculationType.FinalMultiplier, "GraduationEarning");

    public decimal FamilyAmbassadorIncomeAdditionBuff(VelmorinGameProfile profile, AmbassadorServerData ambassador) =>
        FamilyAmbassadorIncomeMultiplierBuff(profile, ambassador, StatBuffCalculationType.Addition, "GraduationEarning");

    /// <summary>
    /// A skill must match both the buff type and the target. The two forms above fix the buff type
    /// to the one for graduation earnings.
    /// </summary>
    public decimal FamilyAmbassadorIncomeMultiplierBuff(VelmorinGameProfile profile, AmbassadorServerData ambassador,
        StatBuffCalculationType type, string buffType) =>
        SumOwnSkills(profile, skill => skill.BuffType == buffType && rules.SkillModule.AmbassadorFitsBuffTarget(skill, ambassador, type));

    public decimal FamilyArtifactLevelLimitAdditionBuff(VelmorinGameProfile profile, ArtifactConfigData artifact) =>
        FamilyArtifactLevelLimitBuff(profile, artifact, StatBuffCalculationType.Addition, "LevelLimit");

    /// <summary>
    /// Same double filter as for ambassadors, with the artifact as the target.
    /// </summary>
    public decimal FamilyArtifactLevelLimitBuff(VelmorinGameProfile profile, ArtifactConfigData artifact, StatBuffCalculationType type,
        string buffType) =>
        SumOwnSkills(profile, skill => skill.BuffType == buffType && rules.SkillModule.ArtifactFitsBuffTarget(skill, artifact, type));

    /// <summary>What gifts or walks have brought. Older clients don't count the walks through the town.</summary>
    public decimal FixedIntimacyBuff(string source, VelmorinGameProfile profile, FamilyOwnedData member) =>
        source == RoamingBuffName && !RoamingCommandProcessor.IsOwnedFamilyIntimacyFixEnabled(profile)
            ? 0
            : member.FixedIntimacyBonus.GetValueOrDefault(source);

    /// <summary>
    /// A source that has brought nothing has no entry and adds 0.
    /// </summary>
    public decimal FixedBlessingPowerBuff(string source, FamilyOwnedData member) => member.FixedBlessingPowerBonus.GetValueOrDefault(source);

    /// <summary>
    /// Counts the member's owned skins whether worn or not; the worn one isn't looked at.
    /// </summary>
    public decimal FamilySkinBuffIntimacy(VelmorinGameProfile profile, FamilyOwnedData member) =>
        SumSkinUpgrades(profile, member, upgrade => upgrade.Intimacy);

    public decimal FamilySkinBuffBlessing(VelmorinGameProfile profile, FamilyOwnedData member) =>
        SumSkinUpgrades(profile, member, upgrade => upgrade.Blessing);

    /// <summary>Each member's own skill at the level that the bond has given it.</summary>
    decimal SumOwnSkills(VelmorinGameProfile profile, Predicate<SkillData> fits, [CallerMemberName] string caller = "")
    {
        // Reads the skills table once for the whole walk over the members.
        var skills = rules.Config<SkillsDataProvider>(profile).Skills;
        var total = 0m;
        foreach (var member in profile.Family.Collection ?? [])
        {
            // Skipped without a log entry, unlike a missing skill below.
            if (GetConfigData(profile, member.Id) is not { } config) continue;
            // A null id can't be used as a dictionary key, so it is looked up as an empty string
            // and reported if nothing is found.
            if (!skills.TryGetValue(config.SkillId ?? "", out var skill))
            {
                LogUtil.LogError(this, $"Skill with id {config.SkillId} not found", memberName: caller);
            }
            else if (fits(skill))
            {
                // Upgrades from the bond can't push a skill past its limit: with LevelInitial 1,
                // LevelMax 10 and 12 upgrades, the level is 10, not 13.
                var level = Math.Min(skill.LevelMax, skill.LevelInitial + config.GetSkillUpgradesAt(member.Bond));
                total += GetSkillValue(skill, level, rules.Config<MathFunctions>(profile));
            }
        }
        return total;
    }

    /// <summary>Only skins with a record count here: one that a condition unlocked has none before the player looked at it.</summary>
    decimal SumSkinUpgrades(VelmorinGameProfile profile, FamilyOwnedData member, Func<FamilySkinUpgrade, int> gain)
    {
        var total = 0m;
        // No skins at all, or none for this member, gives an empty loop and a sum of 0.
        foreach (var (skinId, owned) in profile.Family.OwnedSkins?.GetValueOrDefault(member.Id) ?? new())
        {
            // A skin missing from the config, or one whose level lies below its first listed
            // upgrade, adds nothing. With upgrades listed at 1 and 5, a skin at level 3 gives what
            // level 1 lists, not the sum of the levels.
            if (GetSkins(profile, member.Id)?.GetValueOrDefault(skinId)?.GetUpgrade(owned.Level) is { } upgrade) total += gain(upgrade);
        }
        return total;
    }

    /// <summary>At level 0 a skill does nothing, whatever its formula says.</summary>
    static decimal GetSkillValue(SkillData skill, int level, MathFunctions mathFunctions) =>
        level == 0 ? 0 : skill.GetValue(level, mathFunctions);
}
