namespace Velmorin.SharedRules;

/// <summary>The three-day bundle is bought once and comes in three parts, one a day. The parts are offers of the shops.</summary>
public sealed partial class PurchasesCommandProcessor
{
    /// <summary>The shelf on which each day's part stands.</summary>
    public static readonly IReadOnlyDictionary<int, string> ThreeFaysBundleVisualGroups = new Dictionary<int, string>
    {
        [0] = "three_days_bundle_1",
        [1] = "three_days_bundle_2",
        [2] = "three_days_bundle_3",
    };

    /// <summary>The offer of day 0 also carries the price and the id under which the bundle is paid.</summary>
    public static ActivitiesShopConfigData GetThreeDaysBundleOffer(int day, ActivitiesShopsConfigProvider shops) =>
        shops.activitiesShops.Values.First(offer => offer.visual_group == ThreeFaysBundleVisualGroups[day]);

    public static List<RewardBase> GetThreeFaysBundleRewards(int day, ActivitiesShopsConfigProvider shops) => GetThreeDaysBundleOffer(day, shops).rewards;

    /// <summary>Days are counted from the purchase, so a part that was missed can be claimed together with the next.</summary>
    public static bool CanClaimThreeDaysBundle(VelmorinGameProfile profile, DateTime utcNow)
    {
        var bundle = profile.Purchases.ThreeDaysBundleData;
        return bundle.ThreeDaysBundlePurchasedDate.Length > 0 && bundle.ThreeDaysBundleClaimedDay < (ulong)ThreeFaysBundleVisualGroups.Count &&
            utcNow.Date >= bundle.ThreeDaysBundlePurchasedDate.ToDateTimeISOFormat().Date.AddDays(bundle.ThreeDaysBundleClaimedDay);
    }

    void PurchaseThreeDaysBundle(VelmorinGameProfile profile, PurchaseThreeDaysBundleCommand cmd)
    {
        var bundle = profile.Purchases.ThreeDaysBundleData;
        if (bundle.ThreeDaysBundleClaimedDay > 0)
        {
            Refuse("Three days bundle is already purchased");
            return;
        }
        var offer = GetThreeDaysBundleOffer(0, Rules.Config<ActivitiesShopsConfigProvider>(profile));
        if (!profile.TrySpendResource(offer.price_id, offer.GetPrice(1), Rules, cmd)) return;
        Rules.RewardsApplier.ApplyRewards(profile, offer.rewards, cmd);
        bundle.ThreeDaysBundlePurchasedDate = PurchaseUtils.GetPurchaseTime(profile, cmd).ToISOFormat();
        bundle.ThreeDaysBundleClaimedDay = 1;
    }

    void ClaimThreeDaysBundle(VelmorinGameProfile profile, ClaimThreeDaysBundleCommand cmd)
    {
        if (!ClientTimeIsValid(profile, cmd) || !CanClaimThreeDaysBundle(profile, Rules.Clock.UtcNow)) return;
        var bundle = profile.Purchases.ThreeDaysBundleData;
        var rewards = GetThreeFaysBundleRewards((int)bundle.ThreeDaysBundleClaimedDay, Rules.Config<ActivitiesShopsConfigProvider>(profile));
        Rules.RewardsApplier.ApplyRewards(profile, rewards, cmd);
        bundle.ThreeDaysBundleClaimedDay++;
    }
}
