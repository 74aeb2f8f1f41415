namespace Velmorin.SharedRules;

/// <summary>Walks through town. This file: the roam and its bonds; beside it: the draws, and what the player settles after a roam.</summary>
public sealed partial class RoamingCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    /// <summary>Under this name a fellow keeps the power that was won on walks.</summary>
    public const string FeatureName = "Roaming";

    /// <summary>And a family member the intimacy.</summary>
    public const string RoamingFixedIntimacyBonus = "Roaming";

    public const string RoamingTypeBound = "bound";
    public const string RoamingTypeBar = "bar";
    public const string RoamingTypePower = "power";
    public const string RoamingTypeNextDate = "next_date";
    public const string RoamingTypeFortuneTeller = "fortune_teller";

    /// <summary>At the roam itself it is a resource like any other: an alias of the energy.</summary>
    public const string RoamingTypeTryItOut = ResourcesUtils.RoamingEnergyAlias;

    static readonly Version roamingOwnedFamilyIntimacyFixMinClientVersion = new(1, 0, 72);

    /// <summary>Older clients don't count the intimacy that was won on walks.</summary>
    public static bool IsOwnedFamilyIntimacyFixEnabled(VelmorinGameProfile profile) =>
        profile.Profile.ApplicationVersion >= roamingOwnedFamilyIntimacyFixMinClientVersion;

    protected override void RegisterCommands()
    {
        Register<RoamingCommand>(Roaming);
        Register<RoamingShowBoundsCommand>(RoamingShowBounds);
        Register<RoamingGivePowerCommand>(RoamingGivePower);
        Register<RoamingNextDateCommand>(RoamingNextDate);
        Register<RoamingBuyDrinkCommand>(RoamingBuyDrink);
        Register<RoamingTryItOutCommand>(RoamingTryItOut);
    }

    void Roaming(VelmorinGameProfile profile, RoamingCommand cmd)
    {
        if (profile.GetResourceCount(ResourcesUtils.RoamingEnergy, Rules) < 1)
        {
            Refuse("Not enough energy for roaming");
            return;
        }

        // A row without this outcome or amount fails here, before anything changes.
        var encounter = GetNextRoaming(profile, Rules);
        var (row, outcome, _) = (encounter.Row, encounter.Outcome, encounter.Amount);

        profile.AdvanceSeed();
        var progress = profile.Roaming.RoamingProgress.GetOrNew(row.id);
        if (encounter.Reward is { } reward) Rules.RewardsApplier.ApplyRewards(profile, reward, cmd);
        else if (encounter.IsFollowUp) profile.Roaming.PreparedRoamingType.Add(outcome);
        else MakeBondStep(profile, row, progress, cmd);

        profile.AddResource(ResourcesUtils.Fame, GetFameForRoaming(profile, Rules), Rules, cmd);
        progress.InteractionTimes++;
        profile.SpendResource(ResourcesUtils.RoamingEnergy, 1, Rules, cmd);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.RoamingDailyGo, 1);
        profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.Roaming, 1);
    }

    /// <summary>With the last step the character moves in; each one after that adds intimacy.</summary>
    void MakeBondStep(VelmorinGameProfile profile, RoamingConfigData row, RoamingProgressServerData progress, CommandDataBase cmd)
    {
        if (progress.BoundProgress >= row.bounds_to_obtain)
        {
            Obtain(profile, row.id, cmd).FixedIntimacyBonus.Grant(RoamingFixedIntimacyBonus, 1);
            profile.Statistic.MaxIntimacyFamily++;
            profile.QuestsData.AddQuestProgressByType(QuestProgressTypes.FamilyIncreaseIntimacy, 1);
            profile.ReportRating(RatingProgressType.custom, "intimacy", 1, Rules, cmd);
            return;
        }

        if (progress.BoundProgress + 1 >= row.bounds_to_obtain) Obtain(profile, row.id, cmd);
        else profile.Roaming.PreparedRoamingType.Add(BondEntry(row.id));

        progress.BoundProgress++;
    }

    /// <summary>The family member, who moves in now unless that has happened before. The reward raises the family's records.</summary>
    FamilyOwnedData Obtain(VelmorinGameProfile profile, string id, CommandDataBase cmd)
    {
        if (!profile.HasFamily(id))
        {
            Rules.RewardsApplier.ApplyRewards(profile, new RewardBase(RewardType.Family, id, 1), cmd);
            profile.Roaming.NewFamilyIds.Add(id);
            profile.Roaming.PreparedRoamingType.Add(BondEntry(id));
        }

        return profile.TryGetFamily(id, out var member) ? member : throw new KeyNotFoundException($"There is no family member {id}.");
    }

    static string BondEntry(string id) => $"{RoamingTypeBound}_{id}";
}
