/*
 * Carries out the commands that start, claim, upgrade and finish battle passes in a player's
 * profile, and the one that marks a badge as seen. RegisterCommands ties each command type to a
 * handler, which changes the profile in place. A pass must be started before it is claimed or
 * bought, because both handlers look its record up by id. Both also work out their rewards first,
 * then check and update the record, and only then pass the rewards to the applier.
 */
namespace Velmorin.SharedRules;

public sealed partial class BattlePassCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<StartActivitiesBattlePassesCommand>(StartActivitiesBattlePasses);
        Register<ClaimBattlePassRewardsCommand>(ClaimBattlePassRewards);
        Register<BuyPremiumBattlePassCommand>(BuyPremiumBattlePass);
        Register<FinishActivitiesBattlePassesCommand>(FinishActivitiesBattlePasses);
        Register<SeenActivitiesBadge>(SeenBadge);
    }

    /// <summary>Whether the player has sent <see cref="SeenActivitiesBadge"/> with this key today.</summary>
    public static bool IsBadgeSeen(VelmorinGameProfile profile, string key, DateTime now) =>
        profile.Statistic.LastDayDailyQuest?.GetValueOrDefault(key) is { } seen && !DateTimeUtils.IsDayChanged(now, seen.ToDateTimeISOFormat());

    /// <summary>
    /// Both callbacks index the config by id, so an id without a row throws as soon as one of them
    /// is called.
    /// </summary>
    void StartActivitiesBattlePasses(VelmorinGameProfile profile, StartActivitiesBattlePassesCommand cmd) =>
        profile.ActivitiesData.BattlePasses.Start(cmd.Ids, cmd.ParentActivityGuid, "BattlePass",
            id => ActivityUtils.FindRun(profile, Rules, Rows(profile)[id].activity_name), id => NewPass(profile, id));

    BattlePassServerData NewPass(VelmorinGameProfile profile, string id)
    {
        var config = Rows(profile)[id];
        // The choice is kept per pass id in data that outlives the pass, so the skin offered last
        // is still known when the same pass starts again.
        var skin = GetSpecificRewardForNewBP(profile, Rules.Config<Constants>(profile), id);
        (profile.ActivitiesData.BattlePassMetaServerData ??= new()).LastSpecificReward[id] = skin;
        // Progress lives in the profile and not in the pass, so without this reset a new pass
        // would begin with what was gathered before. Member counts ignore the reset, since
        // TrySetValue skips them.
        if (config.reset_value_on_start) BattlePassProgressHelper.TrySetValue(profile, config.battle_pass_value, 0);
        if (skin.Length > 0 && !profile.Statistic.SeenSkins.Contains(skin)) profile.Statistic.SeenSkins.Add(skin);
        return new BattlePassServerData { Id = id, OverrideRewardId = skin };
    }

    void ClaimBattlePassRewards(VelmorinGameProfile profile, ClaimBattlePassRewardsCommand cmd)
    {
        // The new position stays in a local until the run check below has passed, so a refused
        // claim leaves LastClaimedStep as it was.
        var rewards = GetBattlePassRewards(profile, Rules.Config<BattlePassConfigProvider>(profile),
            Rules.Config<BattlePassStepsConfigProvider>(profile), cmd.Id, out var lastClaimedStep);
        var record = profile.ActivitiesData.BattlePasses[cmd.Id];
        if (!profile.ActivitiesData.GetActiveActivityByGuid(record.ParentActivityGuid, out _))
        {
            Refuse($"The run of BattlePass {cmd.Id} is over.");
            return;
        }
        record.LastClaimedStep = lastClaimedStep;
        Rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
    }

    /// <summary>Everything that can fail comes before the money is taken.</summary>
    void BuyPremiumBattlePass(VelmorinGameProfile profile, BuyPremiumBattlePassCommand cmd)
    {
        var passes = Rules.Config<BattlePassConfigProvider>(profile);
        var rewards = GetBattlePassRewardsForPremium(profile, passes, Rules.Config<BattlePassStepsConfigProvider>(profile), cmd.Id);
        // Both indexers throw, for an id without a config row or a pass that was not started,
        // while the balance is still untouched.
        var (config, record) = (passes.battlePasses[cmd.Id], profile.ActivitiesData.BattlePasses[cmd.Id]);
        if (record.IsPremium)
        {
            Refuse($"BattlePass with ID {cmd.Id} is already premium.");
            return;
        }
        var money = profile.GetResourceCount(ResourcesUtils.Real, Rules);
        var price = PurchaseUtils.GetCost(ResourcesUtils.Real, config.DecimalPrice);
        // The order matters: TrySpendResource takes the money, so it runs only when the balance
        // has reached the credit figure. Either failure ends in the same refusal, with IsPremium
        // still false.
        if (money < PurchaseUtils.GetCredit(config.DecimalPrice) || !profile.TrySpendResource(ResourcesUtils.Real, price, Rules, cmd))
        {
            Refuse(FormattableString.Invariant(
                $"Not enough resources to buy premium battle pass. Required: {config.price_value}, Available: {money}"));
            return;
        }
        record.IsPremium = true;
        Rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
    }

    void FinishActivitiesBattlePasses(VelmorinGameProfile profile, FinishActivitiesBattlePassesCommand cmd) =>
        profile.ActivitiesData.BattlePasses.Finish(cmd.Ids, profile, Rules, Rows(profile).ContainsKey);

    OrderedDictionary<string, BattlePassConfigData> Rows(VelmorinGameProfile profile) => Rules.Config<BattlePassConfigProvider>(profile).battlePasses;

    void SeenBadge(VelmorinGameProfile profile, SeenActivitiesBadge cmd)
    {
        // Only the first sighting of a day is stored; later ones leave its time alone. The map is
        // shared with the quests claimed once a day, which use their quest id as the key.
        if (!IsBadgeSeen(profile, cmd.Key, Rules.Clock.UtcNow)) (profile.Statistic.LastDayDailyQuest ??= new())[cmd.Key] = cmd.ClientUtcDateTime;
    }
}
