/*
 * Measures conditions about family members: who has joined, their rarity, bond, skills, gifts and
 * dates. Most numbers are read from the player's member records, some from the profile's
 * statistics. Where the modulation has two parts, it is split first, then the member is looked up
 * in the configs and in the profile, and only then is the second part read. Faults of the sheet
 * are logged on the way and leave the condition unmet, while a member who has not joined fails
 * silently.
 */
namespace Velmorin.SharedRules;

static class FamilyConditions
{
    public static void AddTo(ConditionTypes types)
    {
        types.CountOne("has_family_total", condition =>
            condition.HasModulation ? condition.Profile.HasFamily(condition.Modulation) : Members(condition).Count > 0);
        types.Count("has_family_count_total", condition => Members(condition).Count,
            most: condition => condition.Config<FamilyDataProvider>().FamilyDictionary.Count);
        types.Count("family_stella_level_total", condition =>
            condition.Profile.TryGetFamily(condition.Modulation, out var member) ? member.StellaLevel : 0);
        // The checks run left to right, so a misspelt rarity is logged only for players who have
        // the member. The rarity is worked out from the config and the stella level, and a higher
        // one in the enum's order also meets the condition.
        types.YesNo("family_rarity_total", condition =>
            condition.Parts("familyId/rarity", "amara/SSRp") is [var id, var rarity] &&
            TryFind(condition, id, out var member, out var config) && condition.Names<FellowRarity>(rarity, "rarity") is { } least &&
            condition.Config<FamilyCommonDataProvider>().GetRarity(config, member.StellaLevel, out _) >= least);
        // The bond is stored on the member, so unlike the rarity it needs no config to work it
        // out.
        types.YesNo("family_bond_total", condition =>
            condition.Parts("familyId/bond", "amara/LovingPlus") is [var id, var bond] &&
            TryFind(condition, id, out var member, out _) && condition.Names<FamilyBond>(bond, "bond") is { } least &&
            member.Bond >= least);

        types.Count("family_intimacy_total", condition =>
            Buffed(condition, condition.Rules.FamilyIntimacyBuffCalculator, config => config.BaseIntimacy));
        types.Count("family_intimacy_max_total", condition => condition.Profile.Statistic.MaxIntimacyFamily);
        types.Count("family_blessing_power_total", condition =>
            Buffed(condition, condition.Rules.FamilyBlessingPowerBuffCalculator, config => config.BaseBlessingPower));
        types.Count("family_blessing_power_max_total", condition => condition.Profile.Statistic.MaxBlessingFamily);

        // The two forms measure different things: with a modulation the initial level is added,
        // without it only upgrades count. A skill that starts at 1 and was upgraded 4 times gives
        // 5 in the first form and 4 in the second.
        types.Count("family_blessing_skill_level_total", condition => condition.HasModulation
            ? OfOneSkill(condition, (member, skill) =>
                skill.LevelInitial + (member.BlessingSkills.GetValueOrDefault(skill.Id)?.UpgradeLevel ?? 0))
            : (ulong)Members(condition).SelectMany(member => member.BlessingSkills.Values).Highest(skill => skill.UpgradeLevel));
        types.Count("family_improve_operation_skill_total", condition => condition.HasModulation
            ? OfOneSkill(condition, (member, skill) => Attempts(member.BuildingSkills.GetValueOrDefault(skill.Id)))
            : (ulong)Members(condition).SelectMany(member => member.BuildingSkills.Values).Sum(Attempts));

        types.Count("family_gift_total", condition => condition.Count(condition.Profile.Statistic.FamilyGiftTotal));
        types.Count("family_go_on_random_dates_total", condition => Dates(condition));
        // Strictly less: with the value 3 it holds at 2 dates and ends at the third. AtMost would
        // still hold at 3.
        types.YesNo("family_go_on_random_dates_less_than_total", condition => Dates(condition) < condition.Value);
    }

    /// <summary>
    /// The fallback for a missing collection is a new list that is not stored in the profile, so
    /// use the result for reading only.
    /// </summary>
    static List<FamilyOwnedData> Members(Condition condition) => condition.Profile.Family.Collection ?? [];

    /// <summary>The player's record of a member; a member that doesn't exist is a fault of the sheet.</summary>
    static bool TryFind(Condition condition, string id, [NotNullWhen(true)] out FamilyOwnedData? member,
        [NotNullWhen(true)] out FamilyConfigData? config)
    {
        member = null;
        config = condition.Config<FamilyDataProvider>().GetConfigData(id);
        // The config is checked before the profile, so that an id missing from the sheet is logged
        // even for players without the member.
        if (config is null)
        {
            condition.Fault($"Couldn't find config data for family {id}!");
            return false;
        }
        return condition.Profile.TryGetFamily(id, out member);
    }

    /// <summary>A value of one member or of all together, each without its fraction.</summary>
    static ulong Buffed(Condition condition, StatBuffCalculator<FamilyOwnedData> calculator, Func<FamilyConfigData, int> baseValue)
    {
        // Fractions are dropped per member before adding: two members at 10.6 give 20, not 21.
        return condition.HasModulation
            ? condition.Profile.TryGetFamily(condition.Modulation, out var member) ? Of(member) : 0
            : Members(condition).Total(Of);

        ulong Of(FamilyOwnedData member) => condition.Config<FamilyDataProvider>().GetConfigData(member.Id) is { } config
            ? (ulong)calculator.Evaluate(condition.Profile, member, baseValue(config))
            : 0;
    }

    /// <summary>Null when the member has not joined.</summary>
    static ulong? OfOneSkill(Condition condition, Func<FamilyOwnedData, SkillData, int> level)
    {
        // Null makes Count answer Never, which is 0 of 1. A 0 instead would reach a condition
        // whose value is 0.
        if (condition.Parts("familyId/skillId", "amara/family_blessing_1") is not [var id, var skillId] ||
            !TryFind(condition, id, out var member, out _))
        {
            return null;
        }
        // The skill comes from the configs, not from the member, so one that was never upgraded
        // still gets here and the callers treat its missing record as 0.
        if (condition.Config<SkillsDataProvider>().Skills.GetValueOrDefault(skillId) is not { } skill)
        {
            condition.Fault($"Couldn't find skill data for skill {skillId}!");
            return null;
        }
        return (ulong)level(member, skill);
    }

    static int Attempts(FamilyOwnedBuildingSkillData? skill) => skill is null ? 0 : skill.EasyUpgradeAttempts + skill.UpgradeAttempts;

    /// <summary>Dates with everybody, with one member ("amara"), or of one kind with that member ("amara/date_1").</summary>
    static ulong Dates(Condition condition)
    {
        // Counts are nested: member id first, then the kind of date.
        var dates = condition.Profile.Statistic.FamilyDatesTotal;
        if (!condition.HasModulation) return dates.Values.Total(member => member.Values.Total(count => count));
        var parts = condition.Modulation.Split('/', 2);
        // A modulation without a slash gives a single part, fails the two-part pattern and falls
        // through to the sum of the member's dates. A member without dates gives 0 in both forms.
        return !dates.TryGetValue(parts[0], out var ofMember) ? 0
            : parts is [_, var date] ? ofMember.GetValueOrDefault(date)
            : ofMember.Values.Total(count => count);
    }
}
