/*
 * Sells the offers of activity shops and clears their records when a finish command names them.
 * ActivitiesShopsApply passes each id to TryBuy, which checks run and limit, takes the price,
 * raises the count in profile.ActivitiesData.Shops and applies the rewards. TryBuy returns null on
 * success, otherwise a text for the log.
 */
namespace Velmorin.SharedRules;

public sealed class ActivitiesShopsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    /// <summary>The most units that one command buys.</summary>
    public const int MaxCount = 10_000;

    protected override void RegisterCommands()
    {
        Register<ActivitiesShopsApplyCommand>(ActivitiesShopsApply);
        Register<FinishActivitiesShopsCommand>(FinishActivitiesShops);
    }

    /// <summary>An offer that is refused doesn't stop the others.</summary>
    void ActivitiesShopsApply(VelmorinGameProfile profile, ActivitiesShopsApplyCommand cmd)
    {
        foreach (var id in cmd.Ids)
        {
            var offer = Rules.Config<ActivitiesShopsConfigProvider>(profile).activitiesShops[id];
            if (TryBuy(profile, offer, cmd) is { } refusal) LogUtil.LogErrorLine("[ActivitiesShopsApply] " + refusal);
        }
    }

    /// <returns>Why it was not bought.</returns>
    string? TryBuy(VelmorinGameProfile profile, ActivitiesShopConfigData offer, ActivitiesShopsApplyCommand cmd)
    {
        var run = ActivityUtils.FindRun(profile, Rules, offer.activity_name, offer.activity_group, guid: cmd.ActivityGuid);
        // What was paid with money is owed also when its run is over.
        if (run?.Guid != cmd.ActivityGuid && !offer.IsRealMoney) return $"Shop {offer.id} is not part of run {cmd.ActivityGuid}";
        // A real-money offer may have no run any more; its record then goes under the run that the
        // command names.
        var shop = new ActivityShopWrapper(offer, profile, run?.Guid ?? cmd.ActivityGuid);
        var record = shop.ServerData;
        if (shop.IsSoldOut)
        {
            return $"shopServerData.BoughtCount >= shopConfigData.limit for shop {offer.id}. ([{record.BoughtCount}] >= [{offer.limit}])";
        }
        // With a limit of 5 and 3 units bought, a count of 3 is refused. The check also keeps the
        // count small enough for the cast to int below.
        if (cmd.Count > (ulong)shop.MaxCount) return $"Can't buy {cmd.Count} units of shop {offer.id}: at most {shop.MaxCount}";

        // The rewards must be read before the record is stored, because the first-purchase bonus
        // depends on the profile having none. With a first_purchase_mult of 2 and a count of 3,
        // all three units give double.
        var (price, rewards) = (offer.GetPrice(cmd.Count), shop.Rewards);
        // Comes after the other checks, since success already takes the price.
        if (!profile.TrySpendResource(offer.price_id, price, Rules, cmd))
        {
            return $"Not enough resources to buy shop {offer.id}. resourceIdPrice:{offer.price_id}, " +
                $"resourceCount:{profile.GetResourceCount(offer.price_id, Rules)}, price:{price}";
        }
        record.BoughtCount += (int)cmd.Count;
        // Before the first purchase the record exists only in the wrapper, so without this line
        // its count would be lost.
        profile.ActivitiesData.Shops[offer.id] = record;
        for (var i = 0UL; i < cmd.Count; i++) Rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
        return null;
    }

    void FinishActivitiesShops(VelmorinGameProfile profile, FinishActivitiesShopsCommand cmd) =>
        profile.ActivitiesData.Shops.Finish(cmd.Ids, profile, Rules, Rules.Config<ActivitiesShopsConfigProvider>(profile).activitiesShops.ContainsKey);
}
