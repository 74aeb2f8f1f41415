/*
 * Grants fellows, family members, their skins and fixed bonuses, and forecasts which people would
 * arrive as duplicate resources. ApplyRewards picks a private method here by the reward's type;
 * those for people and bonuses look up the config first, then what the player owns, and log and
 * return when that rules the reward out. Profile data is changed before powers, records or
 * building caches are refreshed, so that the refresh sees the new state. AsReceived stands apart:
 * it applies the duplicate rule through rules.PeopleOf without granting, so a change to that rule
 * concerns both paths.
 */
using System.Runtime.CompilerServices;

namespace Velmorin.SharedRules;

/// <summary>Fellows, family members and their skins.</summary>
public sealed partial class RewardsApplier
{
    /// <summary>Clients up to this version don't count the income that a new fellow brings.</summary>
    static readonly Version lastVersionWithoutIncomeReport = new(1, 0, 81);

    /// <summary>The rewards as they would arrive now: whoever is there already, or comes twice, brings fragments instead. Changes nothing.</summary>
    public List<RewardBase> AsReceived(VelmorinGameProfile profile, IEnumerable<RewardBase> rewards)
    {
        // Remembers who came earlier in this list, because the profile itself isn't changed
        // between two rewards.
        HashSet<(string Type, string Id)> come = [];
        // The spread runs the query at once and in order, so the first copy of a newcomer stays a
        // person and later ones are converted.
        return [.. rewards.Select(reward => DuplicateOf(reward) ?? reward)];

        // Add runs only for somebody not yet owned and returns false on a repeat. With
        // "fellow,a,1" twice and a not owned, the first stays and the second becomes a's duplicate
        // resource. The key holds Kind, so "Fellows" and "fellow" meet. Null keeps the reward as
        // it is, also when no duplicate resource is named.
        RewardBase? DuplicateOf(RewardBase reward) => rules.PeopleOf(reward.Kind) is { } people
            && (people.Has(profile, reward.RewardId) || !come.Add((reward.Kind, reward.RewardId)))
            && people.Find(profile, reward.RewardId) is { DuplicateResourceId.Length: > 0 } person
                ? new(RewardType.Resource, person.DuplicateResourceId, person.DuplicateResourceCount)
                : null;
    }

    void ApplyFellowReward(VelmorinGameProfile profile, string id, CommandDataBase command)
    {
        if (rules.Config<FellowDataProvider>(profile).GetConfigData(id) is not { } config)
        {
            LogUtil.LogError(this, NoConfig(id));
            return;
        }
        if (profile.HasFellow(id))
        {
            GiveDuplicate(profile, config.DuplicateResourceId, config.DuplicateResourceCount, command);
            return;
        }
        // A level without a limit break in the config starts with 0 as the last one.
        profile.AddFellow(new FellowOwnedData
        {
            Id = id,
            Level = config.InitialLevel,
            LastLimitBreakLevel = rules.Config<FellowCommonDataProvider>(profile).GetLimitBreak(config.InitialLevel)?.Level ?? 0,
        });
        // Must follow AddFellow, so that the check includes the newcomer. The comparison is
        // strict: 1.0.81 reports no income, 1.0.82 does.
        rules.FellowModule.CheckFellowPower(profile, command,
            reportIncome: profile.Profile.ApplicationVersion > lastVersionWithoutIncomeReport);
    }

    /// <summary>
    /// Power goes to an owned fellow; an unknown or missing one is logged and nothing changes.
    /// </summary>
    void GivePowerToFellow(VelmorinGameProfile profile, string id, int power, CommandDataBase command)
    {
        if (rules.Config<FellowDataProvider>(profile).GetConfigData(id) is null) LogUtil.LogError(this, NoConfig(id));
        else if (!profile.HasFellow(id)) LogUtil.LogError(this, $"Dont have such a \"{id}\"!");
        else rules.FellowModule.GiveFixedPowerToFellow(profile, id, FellowModule.ResourcesBuffName, power, command);
    }

    void ApplyFamilyReward(VelmorinGameProfile profile, string id, CommandDataBase command)
    {
        if (rules.Config<FamilyDataProvider>(profile).GetConfigData(id) is not { } config)
        {
            LogUtil.LogError(this, NoConfig(id));
            return;
        }
        if (profile.HasFamily(id))
        {
            GiveDuplicate(profile, config.DuplicateResourceId, config.DuplicateResourceCount, command);
            return;
        }
        profile.AddFamily(new FamilyOwnedData
        {
            Id = id,
            Bond = rules.Config<FamilyCommonDataProvider>(profile)
                .GetMaxAvailableBond(config.BaseIntimacy, config.BaseBlessingPower, 1, ignoreTotalFamily: true),
        });
        // Comes after AddFamily, so that the records are raised with the new member counted.
        rules.FamilyModule.RaiseRecords(profile, command, reportRatings: true);
    }

    void GiveIntimacyToFamily(VelmorinGameProfile profile, string id, int value, CommandDataBase command)
    {
        if (FindMember(profile, id) is { } member)
        {
            // Inside the check, so a reward that finds no member leaves the seed where it was.
            profile.AdvanceSeed();
            member.FixedIntimacyBonus.Grant(GiftsBuffName, value);
            profile.ReportRating(RatingProgressType.custom, "intimacy", value, rules, command);
            rules.GoldCalculator.UpdateBuildingsCache(profile);
        }
    }

    void GiveBlessingToFamily(VelmorinGameProfile profile, string id, int value, CommandDataBase command)
    {
        if (FindMember(profile, id) is { } member)
        {
            profile.AdvanceSeed();
            member.FixedBlessingPowerBonus.Grant(GiftsBuffName, value);
            // Blessing moves a quest forward as well as the rating.
            profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.FamilyIncreaseBlessing, value);
            profile.ReportRating(RatingProgressType.custom, "blessing", value, rules, command);
            rules.GoldCalculator.UpdateBuildingsCache(profile);
        }
    }

    /// <summary>
    /// Gives the member only when both config and profile know the id; callers take null as
    /// "already logged, do nothing". The caller's name is passed on so that the log shows which
    /// reward failed.
    /// </summary>
    FamilyOwnedData? FindMember(VelmorinGameProfile profile, string id, [CallerMemberName] string caller = "")
    {
        if (rules.Config<FamilyDataProvider>(profile).GetConfigData(id) is null)
        {
            LogUtil.LogError(this, NoConfig(id), memberName: caller);
            return null;
        }
        if (!profile.TryGetFamily(id, out var member))
        {
            LogUtil.LogError(this, $"No owned data for \"{id}\" in profile!", memberName: caller);
        }
        return member;
    }

    void GiveDuplicate(VelmorinGameProfile profile, string resourceId, ulong count, CommandDataBase command)
    {
        // An empty resource id means there is nothing to give for a duplicate.
        if (resourceId.Length > 0) profile.AddResource(resourceId, count, rules, command);
    }

    /// <summary>A skin that is given counts for the power at once, like one that is bought.</summary>
    void ApplyFellowSkinReward(VelmorinGameProfile profile, string id, CommandDataBase command) => ApplySkinReward(id, "fellow", (fellowId, skinId) =>
    {
        var isNew = rules.FellowModule.Skins.TryGive(profile, fellowId, skinId);
        // False and null both skip the power check, as no skin was added; the result still goes
        // back to choose the log text.
        if (isNew == true) rules.FellowModule.CheckFellowPower(profile, command);
        return isNew;
    });

    void ApplyFamilySkinReward(VelmorinGameProfile profile, string id) =>
        ApplySkinReward(id, "family", (familyId, skinId) => rules.FamilyModule.Skins.TryGive(profile, familyId, skinId));

    /// <param name="tryGive">False when the player has the skin, null when nobody knows it.</param>
    void ApplySkinReward(string id, string kind, Func<string, string, bool?> tryGive, [CallerMemberName] string caller = "")
    {
        // Character ids hold no "_", skin ids may.
        var fault = id.Split('_', 2) is not [var characterId, var skinId]
            ? $"Invalid {kind} skin reward id: \"{id}\"; format is {kind}Id_skinId"
            : tryGive(characterId, skinId) switch
            {
                true => null,
                false => $"Skin {skinId} already owned for {kind} {characterId}!",
                null => $"Couldn't find skin \"{skinId}\" for {kind} \"{characterId}\"!",
            };
        // Null means the skin was given. "a_red_2" is split into "a" and "red_2", while "a" alone
        // has no skin part and never reaches tryGive.
        if (fault is not null) LogUtil.LogError(this, fault, memberName: caller);
    }

    static string NoConfig(string id) => $"Couldn't find config entry for \"{id}\"!";
}
