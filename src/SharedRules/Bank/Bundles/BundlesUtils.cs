namespace Velmorin.SharedRules;

/// <summary>Whether a bundle can be taken, or the first thing that stands against it.</summary>
public enum BundleVerdict
{
    Ready,
    SoldOut,

    /// <summary>The player has not paid on enough days in a row.</summary>
    ConditionNotMet,

    /// <summary>The player owns too little of what a recharge bundle asks to see.</summary>
    NotRecharged,

    /// <summary>The balance is below the price. For a bundle that costs money: the payment is still to be made.</summary>
    NotEnough,
}

/// <summary>What buttons, dots and the handlers ask about a bundle.</summary>
public static class BundlesUtils
{
    const int MostDaysInRow = 10_000;

    /// <summary>This window gives its bundles for what the player owns, whatever else their rows ask.</summary>
    const string WindowWithoutConditions = "OneTimeRechargeWindow";

    /// <param name="isPaid">The price of the whole group pays for it.</param>
    public static BundleVerdict Judge(VelmorinGameProfile profile, BundleConfigData bundle, RulesHost rules, ulong count = 1, bool isPaid = false)
    {
        if (count > (ulong)GetLeft(profile, bundle, rules)) return BundleVerdict.SoldOut;
        if (bundle.HasCondition && !isPaid && !CanBuyViaCondition(profile, bundle, rules) &&
            rules.Config<BundleGroupsConfigsProvider>(profile).FindGroupOf(bundle)?.window_to_show != WindowWithoutConditions)
        {
            return BundleVerdict.ConditionNotMet;
        }
        if (bundle.IsRecharge) return bundle.price_value * count > Owned() ? BundleVerdict.NotRecharged : BundleVerdict.Ready;
        return isPaid || bundle.IsFree || Owned() >= GetCost(bundle, count) ? BundleVerdict.Ready : BundleVerdict.NotEnough;

        ulong Owned() => profile.GetResourceCount(bundle.price_id, rules);
    }

    /// <summary>The run in which the player finds the group. One that opens with a sub-group's activities belongs to those.</summary>
    /// <param name="guid">The run to be preferred, where several overlap.</param>
    public static ActivityServerData? FindRun(VelmorinGameProfile profile, BundleGroupConfigData group, RulesHost rules, Guid guid = default) =>
        (group.binaryUnlockData.GetFirst() is { quest_type: "is_active_activity_sub_group" or "is_active_activity_sub_group_no_cooldown" } condition
            ? ActivityUtils.FindRun(profile, rules, "", subGroup: condition.modulation, guid: guid)
            : null)
        ?? ActivityUtils.FindRun(profile, rules, group.activity_name, group.activity_group, guid: guid);

    /// <summary>What leaves the balance of the bundle's price resource.</summary>
    public static ulong GetCost(BundleConfigData bundle, ulong count = 1) =>
        bundle.IsFree || bundle.IsRecharge ? 0 : PurchaseUtils.GetCost(bundle.price_id, bundle.DecimalPrice, count);

    /// <summary>How often the player may still take it.</summary>
    public static int GetLeft(VelmorinGameProfile profile, BundleConfigData bundle, RulesHost rules)
    {
        var group = profile.ActivitiesData.BundleGroups.GetValueOrDefault(GetRecordKey(GetGroupId(profile, bundle, rules)));
        return Math.Max(bundle.limit - (group?.Bundles.Find(bought => bought.Id == bundle.id)?.PurchasedCount ?? 0), 0);
    }

    /// <summary>The bundles that the group's one price would bring now, in the order of the sheet.</summary>
    public static List<BundleConfigData> GetBundlesOfOneButton(VelmorinGameProfile profile, BundleGroupConfigData group, RulesHost rules) =>
        [.. rules.Config<BundlesConfigsProvider>(profile).GetBundlesOf(group).Where(bundle => Judge(profile, bundle, rules, isPaid: true) == BundleVerdict.Ready)];

    /// <summary>False once so much of the group was bought that the rest costs less one by one.</summary>
    public static bool IsOneButtonWorthIt(VelmorinGameProfile profile, BundleGroupConfigData group, RulesHost rules)
    {
        var rest = GetBundlesOfOneButton(profile, group, rules).FindAll(bundle => !bundle.IsFree && !bundle.IsRecharge);
        return rest.Exists(bundle => !bundle.IsRealMoney) || rest.Sum(bundle => bundle.DecimalPrice) >= group.DecimalAllPrice;
    }

    /// <summary>The bar of a recharge bundle: days in a row, or what is owned.</summary>
    public static (ulong Current, ulong Target) GetProgress(VelmorinGameProfile profile, BundleConfigData bundle, RulesHost rules) =>
        bundle.HasCondition
            ? (GetPurchasedDaysInRow(profile, rules.Clock.UtcNow), ulong.Parse(bundle.purchase_condition, CultureInfo.InvariantCulture))
            : (profile.GetResourceCount(bundle.price_id, rules), (ulong)bundle.DecimalPrice);

    /// <summary>False for a bundle without a condition.</summary>
    public static bool CanBuyViaCondition(VelmorinGameProfile profile, BundleConfigData bundle, RulesHost rules) =>
        bundle.HasCondition && GetProgress(profile, bundle, rules) is var (days, needed) && days >= needed;

    /// <summary>Counted back from today: without a payment today it is 0.</summary>
    public static ulong GetPurchasedDaysInRow(VelmorinGameProfile profile, DateTime utcNow)
    {
        var days = profile.Purchases.Purchases.Select(purchase => purchase.PurchaseDateTime.ToDateTimeISOFormat().Date).ToHashSet();
        return (ulong)Enumerable.Range(0, MostDaysInRow).TakeWhile(back => days.Contains(utcNow.Date.AddDays(-back))).Count();
    }

    /// <summary>Under which a group's purchases stand in the profile.</summary>
    public static string GetRecordKey(int groupId) => groupId.ToString(CultureInfo.InvariantCulture);

    /// <summary>Bundles that no group lists are counted under 0.</summary>
    internal static int GetGroupId(VelmorinGameProfile profile, BundleConfigData bundle, RulesHost rules) =>
        rules.Config<BundleGroupsConfigsProvider>(profile).FindGroupOf(bundle)?.id ?? 0;
}
