/*
 * Carries out the commands that raise a member's stella level, bond, blessing skills and building
 * skills. Each command checks its conditions first, logs the reason and returns when one fails,
 * and changes the member only after the price is paid or, for a bond, the requirement is met.
 * Blessing skills are bought through TryBuyLevels, which knows the exact outcome beforehand;
 * building skills depend on a draw from the profile's seed, which has to be advanced after each
 * attempt. Records of total intimacy and blessing power go through RaiseRecord, so that quests and
 * leaderboards hear only of what exceeds the old record.
 */
using System.Runtime.CompilerServices;
using static System.FormattableString;

namespace Velmorin.SharedRules;

/// <summary>How members grow: stella levels, bonds, blessing skills and crafts.</summary>
public sealed partial class FamilyModule
{
    /// <summary>Clients up to this version count a blessing in the village only.</summary>
    static readonly Version lastVersionWithoutPowerCheck = new(1, 0, 81);

    /// <summary>
    /// Raises the member by one stella level. Payment is the last check, so a refused upgrade costs
    /// nothing.
    /// </summary>
    internal void UpgradeStellaLevel(VelmorinGameProfile profile, FamilyUpgradeStellaLevelCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFind(profile, cmd.Id, out var member, out var config)) return;
        if (!config.IsUpgradeable)
        {
            LogUtil.LogError(this, $"{cmd.Id} is not upgradeable.");
            return;
        }
        var rarity = GetRarity(profile, member, out var levelsOnRarity);
        // Both conditions are needed: a member at the highest rarity may still fill up its levels
        // there. If that rarity holds 5 levels, a member with 4 goes on and one with 5 is refused.
        // A rarity that is missing from the table holds 0 and so counts as full.
        if (rarity >= config.MaxRarity && levelsOnRarity >= GetStellaLevelsOnRarity(profile, rarity))
        {
            LogUtil.LogError(this, Invariant($"{cmd.Id} is already at max rarity {config.MaxRarity} with max ({levelsOnRarity}) stella levels."));
            return;
        }
        // Costs are stored under the level to be reached: a member at level 3 pays the price of
        // entry 4.
        if (!config.StellaLevels.TryGetValue(member.StellaLevel + 1, out var next))
        {
            LogUtil.LogError(this, Invariant($"No stella level data found for {cmd.Id} at level {member.StellaLevel + 1}."));
            return;
        }
        if (!profile.TrySpendResources(next.Cost, rules, cmd, out var missing))
        {
            LogUtil.LogError(this, Invariant($"Not enough resource {missing.ResourceType} to upgrade stella for {cmd.Id}. ") +
                Invariant($"Required: {missing.Price}, Available: {profile.GetResourceCount(missing.ResourceType, rules)}."));
            return;
        }
        member.StellaLevel++;
        rules.GoldCalculator.UpdateBuildingsCache(profile);
    }

    /// <summary>A bond costs nothing: it asks for closeness.</summary>
    internal void UpgradeBond(VelmorinGameProfile profile, FamilyUpgradeBondCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFind(profile, cmd.Id, out var member, out _)) return;
        // GetNextBond returns the same bond when there is none above it, which serves here as the
        // sign for the maximum.
        var next = GetNextBond(member.Bond);
        if (next == member.Bond)
        {
            LogUtil.LogError(this, $"{cmd.Id} is already at max bond.");
            return;
        }
        var requirement = GetBondRequirement(profile, next);
        // Only the first unmet condition is reported. The null check has to stay in front, because
        // the later ones read the requirement. Meeting a number exactly is enough.
        var missing =
            requirement is null ? $"no requirement of bond {next} found to upgrade bond for {cmd.Id}."
            : (decimal)GetIntimacy(profile, member) < requirement.Intimacy ? $"not enough intimacy to upgrade bond for {cmd.Id}."
            : (decimal)GetBlessingPower(profile, member) < requirement.BlessingPower ? $"not enough blessing power to upgrade bond for {cmd.Id}."
            : profile.Family.Collection!.Count < requirement.TotalFamily ? $"not enough total family to upgrade bond for {cmd.Id}."
            : null;
        if (missing is not null)
        {
            LogUtil.LogError(this, missing);
            return;
        }
        member.Bond = next;
        rules.GoldCalculator.UpdateBuildingsCache(profile);
        // Has to follow the new bond, so that the totals are taken with it. Quests may advance
        // here, but no rating is reported.
        RaiseRecords(profile, cmd, reportRatings: false);
    }

    /// <summary>What all members together have more than ever before counts for quests, and with a new member for leaderboards.</summary>
    internal void RaiseRecords(VelmorinGameProfile profile, CommandDataBase cmd, bool reportRatings)
    {
        RaiseIntimacyRecord(profile, cmd, reportRatings);
        RaiseRecord(profile, GetTotalBlessingPower(profile), ref profile.Statistic.MaxBlessingFamily, QuestProgressTypes.FamilyIncreaseBlessing,
            reportRatings ? "blessing" : null, cmd);
    }

    internal void RaiseIntimacyRecord(VelmorinGameProfile profile, CommandDataBase cmd, bool reportRatings) =>
        RaiseRecord(profile, GetTotalIntimacy(profile), ref profile.Statistic.MaxIntimacyFamily, QuestProgressTypes.FamilyIncreaseIntimacy,
            reportRatings ? "intimacy" : null, cmd);

    /// <summary>
    /// Reports only what lies above the old record. With a record of 100, a total of 120.7 is cut
    /// to 120 and gives a gain of 20; a later total of 110 gives nothing. The record is passed by
    /// reference, so the statistic itself is raised, and that happens before quests and ratings are
    /// told.
    /// </summary>
    void RaiseRecord(VelmorinGameProfile profile, decimal total, ref ulong record, string questType, string? ratingId, CommandDataBase cmd)
    {
        if ((ulong)total <= record) return;
        var gain = (ulong)total - record;
        record = (ulong)total;
        profile.QuestsData.AddQuestProgressByType(questType, gain);
        if (ratingId is not null) profile.ReportRating(RatingProgressType.custom, ratingId, gain, rules, cmd);
    }

    /// <summary>
    /// Buys one or more levels of a blessing skill for one member. The levels are stored without
    /// the skill's LevelInitial, which is added wherever the working level is needed.
    /// </summary>
    internal void UpgradeBlessingSkill(VelmorinGameProfile profile, FamilyUpgradeBlessingSkillCommand cmd)
    {
        LogUtil.Log(this, cmd.ToString());
        if (!TryFind(profile, cmd.Id, out var member, out var config)) return;
        if (!rules.Config<SkillsDataProvider>(profile).Skills.TryGetValue(cmd.SkillId ?? "", out var skill))
        {
            LogUtil.LogError(this, $"Skill with ID {cmd.SkillId} not found in skills data.");
            return;
        }
        if (!IsSkillUnlocked(skill.Id, member, FamilySkillCategory.Blessing, profile, out var reason))
        {
            LogUtil.LogError(this, $"Skill {skill.Id} is not unlocked for {cmd.Id}. Reason: {reason}");
            return;
        }
        var bought = member.BlessingSkills.GetValueOrDefault(skill.Id)?.UpgradeLevel ?? 0;
        // The current level, LevelInitial included, is checked against the maximum, while the
        // price is reckoned from the bought levels alone.
        if (!TryBuyLevels(profile, skill, skill.Id, skill.LevelInitial + bought, skill.LevelMax, bought, cmd.Levels,
            GetBlessingSkillResource(skill, config.Id), cmd.Id, cmd))
        {
            return;
        }
        if (!member.BlessingSkills.TryGetValue(skill.Id, out var owned))
        {
            // The entry is created only after the payment, so a refused purchase leaves no empty
            // entry behind.
            member.BlessingSkills[skill.Id] = owned = new FamilyOwnedBlessingSkillData { Id = skill.Id };
        }
        owned.UpgradeLevel += cmd.Levels;
        // Version 1.0.81 itself still takes the older way, which only updates the buildings cache;
        // 1.0.82 already has the fellows' power checked.
        if (profile.Profile.ApplicationVersion > lastVersionWithoutPowerCheck) rules.FellowModule.CheckFellowPower(profile, cmd);
        else rules.GoldCalculator.UpdateBuildingsCache(profile);
    }

    /// <summary>Every member's blessing is paid with points of its own.</summary>
    public static string GetBlessingSkillResource(SkillData skill, string familyId) =>
        skill.CostResourceId.Replace(UnlockableConfigEntity.FamilyIdPlace, familyId);

    /// <summary>An attempt always costs its price; it may fail, or bring several levels at once.</summary>
    internal void UpgradeBuildingSkill(VelmorinGameProfile profile, FamilyUpgradeBuildingSkillCommand cmd)
    {
        if (Common(profile).BuildingSkills.Find(craft => craft.Id == cmd.SkillId) is not { } craft)
        {
            LogUtil.LogError(this, $"couldn't find building skill {cmd.SkillId} in config");
            return;
        }
        if (FindOwned(profile, cmd.Id) is not { } member) return;
        if (GetConfigData(profile, cmd.Id) is null)
        {
            LogUtil.LogError(this, $"couldn't find family {cmd.Id} in config");
            return;
        }
        LogUtil.Log(this, cmd.ToString());
        var intimacy = GetIntimacy(profile, member);
        if (intimacy < (decimal)craft.RequiredIntimacy)
        {
            LogUtil.LogError(this, Invariant($"{cmd.Id} doesn't have enough intimacy: {intimacy}/{craft.RequiredIntimacy}"));
            return;
        }
        if (!rules.Config<SkillsDataProvider>(profile).Skills.TryGetValue(craft.SkillId, out var skill))
        {
            LogUtil.LogError(this, $"Skill with ID {craft.SkillId} (building skill \"{cmd.SkillId}\") not found in skills data.");
            return;
        }
        // Must be read before the attempt is counted below, because the price depends on the
        // number of attempts made so far.
        var price = GetBuildingSkillPrice(profile, member, craft, cmd.EasyUpgrade);
        var resourceId = cmd.EasyUpgrade ? craft.ResourceTypeEasy : craft.ResourceType;
        var count = profile.GetResourceCount(resourceId, rules);
        if (count < price)
        {
            LogUtil.LogError(this, Invariant($"Not enough resource {resourceId} to level up skill {cmd.SkillId} for {cmd.Id}. ") +
                Invariant($"Required: {price}, Available: {count}."));
            return;
        }
        // Refused before anything is paid, since at the maximum an attempt could bring no level.
        if (GetBuildingSkillLevel(member, craft, skill) >= skill.LevelMax)
        {
            LogUtil.LogError(this, Invariant($"Skill {cmd.SkillId} is already at max level {skill.LevelMax} for id {cmd.Id}."));
            return;
        }
        // The gain has to be drawn before the seed advances. GetBuildingSkillGain thus gives the
        // same answer here as when it is asked just before the command, and the next attempt gets
        // a new number.
        var gained = GetBuildingSkillGain(profile, member, craft, cmd.EasyUpgrade);
        profile.AdvanceSeed();
        var owned = member.BuildingSkills.GetOrNew(craft.Id);
        // Easy and ordinary attempts are counted apart, so one kind doesn't raise the price of the
        // other. Failed attempts count as well.
        if (cmd.EasyUpgrade) owned.EasyUpgradeAttempts++;
        else owned.UpgradeAttempts++;
        // The result isn't needed, because the same resource and price were compared with the
        // player's stock above.
        profile.TrySpendResource(resourceId, price, rules, cmd);
        if (gained > 0)
        {
            owned.LevelUpgradeCount += gained;
            rules.GoldCalculator.UpdateBuildingsCache(profile);
        }
    }

    /// <summary>The price of the next attempt.</summary>
    public ulong GetBuildingSkillPrice(VelmorinGameProfile profile, FamilyOwnedData member, FamilyConfigBuildingSkillData craft, bool easy)
    {
        var mathFunctions = rules.Config<MathFunctions>(profile);
        var owned = member.BuildingSkills.GetValueOrDefault(craft.Id);
        // The formula takes the number of the coming attempt, counted from 1: after 2 easy
        // attempts it is evaluated at 3, and for a craft never tried at 1.
        return RulesMath.RoundToUInt64(easy
            ? craft.AttemptCostEasy(mathFunctions).Evaluate((owned?.EasyUpgradeAttempts ?? 0) + 1)
            : craft.AttemptCost(mathFunctions).Evaluate((owned?.UpgradeAttempts ?? 0) + 1));
    }

    /// <summary>
    /// The levels that the next attempt will bring. One number is drawn for all levels: the attempt rises as long as
    /// it reaches the next one's threshold.
    /// </summary>
    public int GetBuildingSkillGain(VelmorinGameProfile profile, FamilyOwnedData member, FamilyConfigBuildingSkillData craft, bool easy)
    {
        const int Whole = 1_000_000;

        if (!rules.Config<SkillsDataProvider>(profile).Skills.TryGetValue(craft.SkillId, out var skill)) return 0;
        var mathFunctions = rules.Config<MathFunctions>(profile);
        var successRate = easy ? craft.LevelSuccessRateEasy(mathFunctions) : craft.LevelSuccessRate(mathFunctions);
        var level = GetBuildingSkillLevel(member, craft, skill);
        // Reads the seed without advancing it, so asking again gives the same number until the
        // caller moves the seed on.
        var roll = new DeterministicRandom(profile.RandomSeed).Next(0, Whole);
        // Take level 4, a maximum of 10 and a roll of 700,000. A success rate of 0.5 at level 4
        // sets the threshold at 500,000, which is reached; a rate of 0.2 at level 5 sets it at
        // 800,000, which is not. The attempt gains 1 level. The loop also ends at LevelMax.
        var gained = 0;
        while (level + gained < skill.LevelMax && IsReached((1 - successRate.Evaluate(level + gained)) * Whole)) gained++;
        return gained;

        // The roll runs from 0 to 999,999, so a rate of 0 has a threshold of 1,000,000 that no
        // roll reaches, and a rate of 1 has one of 0 that each roll reaches. An infinite threshold
        // is let through, so the rise then ends only at a later threshold or at LevelMax.
        bool IsReached(double threshold) => double.IsPositiveInfinity(threshold) || roll >= Math.Floor(threshold);
    }

    /// <summary>
    /// A craft without an entry stands at LevelInitial. There is no cap here; the callers compare
    /// with LevelMax themselves.
    /// </summary>
    public static int GetBuildingSkillLevel(FamilyOwnedData member, FamilyConfigBuildingSkillData craft, SkillData skill) =>
        skill.LevelInitial + (member.BuildingSkills.GetValueOrDefault(craft.Id)?.LevelUpgradeCount ?? 0);

    /// <summary>Takes the price of the next levels; says why it can't.</summary>
    /// <param name="skillName">The skill, or the slot of a skin's skill.</param>
    /// <param name="bought">How many levels of it were bought before.</param>
    bool TryBuyLevels(VelmorinGameProfile profile, SkillData skill, string skillName, int level, int maxLevel, int bought,
        int levels, string resourceId, string familyId, CommandDataBase cmd, [CallerMemberName] string caller = "")
    {
        // Added as long, because a very large number of levels would wrap as int and slip under
        // the maximum.
        var target = (long)level + levels;
        // Reaching the maximum exactly is allowed. A negative number is refused, as it would take
        // levels away.
        if (levels < 0 || target > maxLevel)
        {
            // The error carries the name of the calling method, so the log shows which purchase
            // failed.
            LogUtil.LogError(this, Invariant($"Cannot level up skill {skillName} for {familyId} to {target}. Max level is {maxLevel}."),
                memberName: caller);
            return false;
        }
        var price = skill.GetUpgradeCost(bought, levels, rules.Config<MathFunctions>(profile));
        if (!profile.TrySpendResource(resourceId, price, rules, cmd))
        {
            LogUtil.LogError(this, Invariant($"Not enough resource {resourceId} to level up skill {skillName} for {familyId} to level {target}. ") +
                Invariant($"Required: {price}, Available: {profile.GetResourceCount(resourceId, rules)}."), memberName: caller);
            return false;
        }
        return true;
    }
}
