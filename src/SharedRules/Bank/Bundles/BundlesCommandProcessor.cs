/*
 * Handles three commands: taking chosen bundles, buying what is left of a group for one price, and
 * finishing group activities. Both ways of buying end in Grant, which counts the purchase in the
 * profile's group record and then applies the rewards. Grant checks nothing itself, so limits,
 * conditions and payment must be settled before it is called. BundlesUtils reads the same records
 * to tell how many are left.
 */
namespace Velmorin.SharedRules;

/// <summary>Sells bundles and counts them against their limits, until their group's activity is over.</summary>
public sealed class BundlesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    /// <summary>Of one bundle in one command: each unit is work for the server.</summary>
    public const ulong MostUnits = 1000;

    protected override void RegisterCommands()
    {
        Register<BundlesApplyCommand>(BundlesApply);
        Register<FinishActivitiesBundleGroupsCommand>(FinishActivitiesBundleGroups);
        Register<BundlesBuyGroupWithOneButtonCommand>(BundlesBuyGroupWithOneButton);
    }

    /// <summary>A bundle that is refused doesn't hold up the others.</summary>
    void BundlesApply(VelmorinGameProfile profile, BundlesApplyCommand cmd)
    {
        // Checked before anything is granted; it also keeps the later cast of Count to int within
        // range.
        if (cmd.Count > MostUnits)
        {
            Refuse($"Too many bundles at once: {cmd.Count}");
            return;
        }
        var bundles = Rules.Config<BundlesConfigsProvider>(profile).Bundles;
        // Each id is judged after the earlier ones were paid and counted, so with a limit of 1 and
        // a Count of 1 an id listed twice is granted once at most.
        foreach (var id in cmd.Ids)
        {
            if (!bundles.TryGetValue(id, out var bundle))
            {
                Refuse($"Unknown bundleId: {id}");
            }
            else if (FindRefusal(profile, bundle, cmd) is { } refusal)
            {
                Refuse(refusal);
            }
            else
            {
                // FindRefusal has just compared the balance with this same cost. Free and recharge
                // bundles cost 0 here: what a recharge bundle asks for must be owned but isn't
                // spent.
                profile.TrySpendResource(bundle.price_id, BundlesUtils.GetCost(bundle, cmd.Count), Rules, cmd);
                Grant(profile, bundle, (int)cmd.Count, cmd.ActivityGuid, cmd);
            }
        }
    }

    void BundlesBuyGroupWithOneButton(VelmorinGameProfile profile, BundlesBuyGroupWithOneButtonCommand cmd)
    {
        // Refuses both an unknown group and one that has no common price.
        if (Rules.Config<BundleGroupsConfigsProvider>(profile).BundleGroups.GetValueOrDefault(cmd.GroupId) is not { HasBuyAllViaOneButton: true } group)
        {
            Refuse($"Bundle group with id: {cmd.GroupId} doesn't have price_all_id");
            return;
        }
        // Keeps only bundles that are named in the command and can be taken now, so a sold-out one
        // is left out.
        var bundles = BundlesUtils.GetBundlesOfOneButton(profile, group, Rules).FindAll(bundle => cmd.BundleIds.Contains(bundle.id));
        // The group price is the same however few bundles remain, so an empty list has to be
        // refused before paying.
        if (bundles.Count == 0)
        {
            Refuse($"Bundle group with id: {group.id} has nothing left to grant");
            return;
        }
        if (!profile.TrySpendResource(ResourcesUtils.Real, group.price_all_value, Rules, cmd))
        {
            Refuse($"Dont have enough resources for bundle group with id: {group.id}, " +
                $"resourceCount:{profile.GetResourceCount(ResourcesUtils.Real, Rules)}, price:{group.price_all_value}");
            return;
        }
        foreach (var bundle in bundles) Grant(profile, bundle, 1, cmd.ActivityGuid, cmd);
    }

    void FinishActivitiesBundleGroups(VelmorinGameProfile profile, FinishActivitiesBundleGroupsCommand cmd)
    {
        var rows = Rules.Config<BundleGroupsConfigsProvider>(profile).BundleGroups;
        // The last argument tells Finish whether the group of a record still has a row in the
        // sheet.
        profile.ActivitiesData.BundleGroups.Finish(cmd.Ids, profile, Rules, id => rows.ContainsKey(profile.ActivitiesData.BundleGroups[id].Id));
    }

    /// <summary>
    /// Returns the text of the refusal, or null when the bundle may be granted. For a grouped
    /// bundle not sold for money, the run found must be the one the command names; no run at all is
    /// refused too. A bundle without a group skips that test.
    /// </summary>
    string? FindRefusal(VelmorinGameProfile profile, BundleConfigData bundle, BundlesApplyCommand cmd)
    {
        // What was paid with money is owed also when its run is over.
        if (!bundle.IsRealMoney && GroupOf(profile, bundle) is { } group && BundlesUtils.FindRun(profile, group, Rules, cmd.ActivityGuid)?.Guid != cmd.ActivityGuid)
        {
            return $"Bundle {bundle.id} is not part of run {cmd.ActivityGuid}";
        }
        return BundlesUtils.Judge(profile, bundle, Rules, cmd.Count) switch
        {
            BundleVerdict.SoldOut => $"Bundle limit reached for bundleId: {bundle.id}",
            BundleVerdict.ConditionNotMet => $"Purchase condition not met for bundleId: {bundle.id}",
            BundleVerdict.NotRecharged => "Can't recharge bundle, not enough resources",
            BundleVerdict.NotEnough => $"Dont have enough resources, price_id:{bundle.price_id}, " +
                $"resourceCount:{profile.GetResourceCount(bundle.price_id, Rules)}, price:{BundlesUtils.GetCost(bundle, cmd.Count)}",
            _ => null,
        };
    }

    void Grant(VelmorinGameProfile profile, BundleConfigData bundle, int count, Guid activityGuid, CommandDataBase cmd)
    {
        var groupId = BundlesUtils.GetGroupId(profile, bundle, Rules);
        // The key must come from the same group id that GetLeft uses, or purchases would not count
        // against the limit.
        var (groups, key) = (profile.ActivitiesData.BundleGroups, BundlesUtils.GetRecordKey(groupId));
        if (!groups.TryGetValue(key, out var group))
        {
            // The run is looked up only when the group has no record yet; later purchases join the
            // existing one. Without a run, the record takes the guid from the command.
            var run = GroupOf(profile, bundle) is { } row ? BundlesUtils.FindRun(profile, row, Rules, activityGuid) : null;
            groups[key] = group = new() { Id = groupId, ParentActivityGuid = run?.Guid ?? activityGuid };
        }
        if (group.Bundles.Find(bought => bought.Id == bundle.id) is not { } record) group.Bundles.Add(record = new() { Id = bundle.id });
        record.PurchasedCount += count;
        // Rewards are applied once for each unit: a count of 3 applies the whole list three times.
        for (var i = 0; i < count; i++) Rules.RewardsApplier.ApplyRewards(profile, bundle.rewards, cmd);
    }

    /// <summary>
    /// Null for a bundle that no group lists; its purchases are recorded under group 0.
    /// </summary>
    BundleGroupConfigData? GroupOf(VelmorinGameProfile profile, BundleConfigData bundle) =>
        Rules.Config<BundleGroupsConfigsProvider>(profile).FindGroupOf(bundle);
}
