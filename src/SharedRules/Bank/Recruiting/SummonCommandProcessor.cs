namespace Velmorin.SharedRules;

/// <summary>Recruiting: one particular character for a fixed price.</summary>
public sealed class SummonCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    /// <summary>Sold in the recruit shop.</summary>
    public const string FellowType = "fellow", FamilyType = "family", HeroType = "hero";

    /// <summary>Sold in the character's own window.</summary>
    public const string ArchdemonsType = "archdemons", MtBarrelFellowType = "felbar", MtBarrelFamilyType = "fambar",
        MtRecruitSet1Type = "recruitset1", MtRecruitSet2Type = "recruitset2";

    protected override void RegisterCommands()
    {
        Register<SummonCommand>(Summon);
    }

    /// <summary>What the character costs when the command names this run of an event.</summary>
    public static ulong GetPrice(VelmorinGameProfile profile, SummonConfigData summon, Guid activityGuid, RulesHost rules) =>
        IsBigRewardOf(profile, summon, activityGuid, rules) ? summon.PriceValueEvent : summon.PriceValue;

    /// <summary>For a buy button: what the character costs now, and the run that the command must name to get that price.</summary>
    public static (ulong Price, Guid ActivityGuid) GetOffer(VelmorinGameProfile profile, SummonConfigData summon, RulesHost rules)
    {
        var run = profile.ActivitiesData.ServerActivities.Values.Select(running => running.Guid)
            .FirstOrDefault(guid => IsBigRewardOf(profile, summon, guid, rules));
        return (GetPrice(profile, summon, run, rules), run);
    }

    /// <summary>The offer that a character's own window sells, if there is one.</summary>
    /// <param name="rewardType">A fellow or a family member.</param>
    public static SummonConfigData? FindOfferOf(VelmorinGameProfile profile, string rewardType, string characterId, RulesHost rules) =>
        rules.Config<SummonConfigProvider>(profile).summons.Values.FirstOrDefault(summon =>
            !IsInRecruitShop(summon) && CharacterKind(summon) == rewardType && summon.Reward.RewardId == characterId);

    /// <summary>Only the recruit shop knows locked offers.</summary>
    public static bool IsUnlocked(VelmorinGameProfile profile, SummonConfigData summon, RulesHost rules) =>
        !IsInRecruitShop(summon) || summon.Unlock.IsUnlocked(profile, rules.QuestProgressController);

    public static bool IsOwned(VelmorinGameProfile profile, SummonConfigData summon, RulesHost rules) =>
        rules.PeopleOf(CharacterKind(summon))?.Has(profile, summon.Reward.RewardId) == true;

    /// <summary>The red dot: somebody new can be paid for at the normal price.</summary>
    /// <param name="type">The kind of offer; empty for any.</param>
    public static bool CanSummonAnyCharacter(VelmorinGameProfile profile, RulesHost rules, string type = "") =>
        rules.Config<SummonConfigProvider>(profile).summons.Values.Any(summon =>
            (type.Length == 0 || summon.Type == type) &&
            summon.ShowBinaryUnlock.IsUnlocked(profile, rules.QuestProgressController) &&
            CharacterKind(summon) is not null && !IsOwned(profile, summon, rules) &&
            profile.GetResourceCount(summon.PriceResourceType, rules) >= Math.Max(summon.PriceValue, 1));

    void Summon(VelmorinGameProfile profile, SummonCommand cmd)
    {
        var summon = Rules.Config<SummonConfigProvider>(profile).summons[cmd.Id];
        if (!IsUnlocked(profile, summon, Rules))
        {
            Refuse($"Summon {summon.Id} is locked");
            return;
        }
        if (!profile.TrySpendResource(summon.PriceResourceType, GetPrice(profile, summon, cmd.ActivityGuid, Rules), Rules, cmd))
        {
            Refuse($"profile.GetResourceCount(summon.PriceResourceType, _resourcesProvider) < summon.PriceValue for summon {summon.Id}");
            return;
        }
        Rules.RewardsApplier.ApplyRewards(profile, summon.Reward, cmd);
    }

    static bool IsBigRewardOf(VelmorinGameProfile profile, SummonConfigData summon, Guid activityGuid, RulesHost rules) =>
        profile.ActivitiesData.GetActiveActivityByGuid(activityGuid, out var run) &&
        rules.Config<ServerActivitiesConfigProvider>(profile).activities.TryGetValue(run.Id, out var activity) &&
        rules.Config<MicrotransactionEventsConfigProvider>(profile).FindEvent(activity)?.big_reward.RewardId == summon.Reward.RewardId;

    static bool IsInRecruitShop(SummonConfigData summon) => summon.Type is FellowType or FamilyType or HeroType;

    static string? CharacterKind(SummonConfigData summon) => summon.Type switch
    {
        FellowType or HeroType or ArchdemonsType or MtBarrelFellowType => RewardType.Fellow,
        FamilyType or MtBarrelFamilyType => RewardType.Family,
        MtRecruitSet1Type or MtRecruitSet2Type when summon.Reward.IsPerson => summon.Reward.Kind,
        _ => null,
    };
}
