namespace Velmorin.SharedRules;

/// <summary>What the next barrel holds, whichever one is tapped.</summary>
/// <param name="RewardIndex">Its place in the level's set.</param>
/// <param name="Rewards">All that the player gets: with the Super reward, everything not yet found, in the set's order.</param>
public sealed record BarrelBreak(int RewardIndex, RarityRewardData Drawn, List<RewardBase> Rewards)
{
    /// <summary>The level is cleared.</summary>
    public bool IsSuper => Drawn.Rarity == EventRewardRarity.Super;
}

/// <summary>Nine barrels, each with another reward of the level's set. The Super reward brings all the rest and the next level.</summary>
public sealed class MicrotransactionEventBarrelCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    const string EventType = nameof(MicrotransactionEventConfigData.MicrotransactionEventType.barrel);
    const string Ticket = ResourcesUtils.MtEventResourceBarrel;

    protected override void RegisterCommands()
    {
        Register<MicrotransactionEventBarrelStartCommand>(MicrotransactionEventBarrelStart);
        Register<MicrotransactionEventBarrelBreakCommand>(MicrotransactionEventBarrelBreak);
    }

    /// <summary>The set of the player's level, drawn from those that the event names. The event must be started.</summary>
    public static RarityRewardSet GetRewardSet(VelmorinGameProfile profile, MicrotransactionEventConfigData row, RulesHost rules)
    {
        var ids = CollectionUtils.StringToIntList(row.event_data, ',');
        var id = ids[new DeterministicRandom(GetLevelSeed(profile)).Next(0, ids.Count)];
        return rules.Config<MicrotransactionEventBarrelConfigProvider>(profile).Find(id)
            ?? throw new KeyNotFoundException($"Couldn't find a reward set with id {id}");
    }

    /// <summary>Changes nothing.</summary>
    public static BarrelBreak PreviewBreak(VelmorinGameProfile profile, RarityRewardSet set)
    {
        var barrels = profile.MicrotransactionEventData.Barrel!.Barrels;
        var broken = barrels.Count(barrel => barrel != MicrotransactionEventBarrelServerData.Whole);
        var left = set.Rewards.Index().Where(reward => !barrels.Contains(reward.Index)).ToList();
        var rest = new DeterministicRandom(unchecked(GetLevelSeed(profile) + broken)).Next(0, left.Sum(reward => reward.Item.Weight));
        var index = left.FirstOrDefault(reward => (rest -= reward.Item.Weight) < 0, left.LastOrDefault()).Index;
        var result = new BarrelBreak(index, set.Rewards[index], [set.Rewards[index].Reward]);
        return result.IsSuper ? result with { Rewards = left.ConvertAll(reward => reward.Item.Reward) } : result;
    }

    void MicrotransactionEventBarrelStart(VelmorinGameProfile profile, MicrotransactionEventBarrelStartCommand cmd)
    {
        var checks = new ChanceEventChecks(this, Rules, profile, cmd.ActivityGuid);
        // Only for a run of this event: starting it for two others in turn would give free breaks without end.
        if (!checks.IsNew(profile.MicrotransactionEventData.Barrel) || !checks.HasEvent(EventType, out _)) return;
        profile.MicrotransactionEventData.Barrel = new() { ActivityGuid = cmd.ActivityGuid };
        Rules.RewardsApplier.ApplyRewards(profile, new RewardBase(RewardType.Resource, Ticket, 1), cmd);
    }

    void MicrotransactionEventBarrelBreak(VelmorinGameProfile profile, MicrotransactionEventBarrelBreakCommand cmd)
    {
        var checks = new ChanceEventChecks(this, Rules, profile, cmd.ActivityGuid);
        var record = profile.MicrotransactionEventData.Barrel;
        if (!checks.IsStarted(record, "barrel event") || !checks.Owns(Ticket, 1) || !checks.HasEvent(EventType, out var row) ||
            !checks.Need(record.IsWhole(cmd.BarrelId), $"no whole barrel with id {cmd.BarrelId}!"))
        {
            return;
        }
        var result = PreviewBreak(profile, GetRewardSet(profile, row, Rules));
        profile.SpendResource(Ticket, 1, Rules, cmd);
        if (result.IsSuper)
        {
            record.Barrels = MicrotransactionEventBarrelServerData.NewBoard();
            record.Level++;
        }
        else
        {
            record.Barrels[cmd.BarrelId] = result.RewardIndex;
        }
        record.ResourceSpent++;
        Rules.RewardsApplier.ApplyRewards(profile, result.Rewards, cmd);
    }

    static int GetLevelSeed(VelmorinGameProfile profile)
    {
        var record = profile.MicrotransactionEventData.Barrel!;
        return unchecked(record.GetSeed(profile._id) + record.Level * 10);
    }
}
