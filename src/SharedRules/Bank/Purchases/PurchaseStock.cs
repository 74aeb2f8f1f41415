namespace Velmorin.SharedRules;

/// <summary>What is left of the offers that cost money.</summary>
public static class PurchaseStock
{
    /// <summary>
    /// How often an offer can be granted now: whole, and without taking away what was paid for before.
    /// 0 for one that the sheets no longer have.
    /// </summary>
    /// <param name="lotName">Under which it is paid.</param>
    public static int GetLeft(VelmorinGameProfile profile, string lotName, RulesHost rules)
    {
        var (type, id) = PurchaseSku.ParseLotName(lotName);
        return type switch
        {
            PurchaseSkuType.Bundle => PurchaseSku.FindBundle(profile, id, rules) is { } bundle ? BundlesUtils.GetLeft(profile, bundle, rules) : 0,
            PurchaseSkuType.Bundles1Click => GetSingleLots(lotName).Min(one => GetLeft(profile, one, rules)),
            PurchaseSkuType.Shop => rules.Config<ActivitiesShopsConfigProvider>(profile).activitiesShops.GetValueOrDefault(id) switch
            {
                null => 0,
                { visual_group: var shelf } when shelf == PurchasesCommandProcessor.ThreeFaysBundleVisualGroups[0] =>
                    Once(profile.Purchases.ThreeDaysBundleData.ThreeDaysBundleClaimedDay == 0),
                var row => new ActivityShopWrapper(row, profile, Guid.Empty).UnitsLeft,
            },
            PurchaseSkuType.BattlePass => Once(profile.ActivitiesData.BattlePasses.GetValueOrDefault(id) is { IsPremium: false }),
            PurchaseSkuType.MonthlyCard => Once(!MonthlyCardCommandProcessor.IsOwed(profile, id, rules.Clock.UtcNow)),
            _ => 0,
        };

        static int Once(bool isLeft) => isLeft ? 1 : 0;
    }

    /// <summary>What an offer takes from the stock: the bundles of a group as if each was paid alone, any other offer itself.</summary>
    public static IEnumerable<string> GetSingleLots(string lotName) => PurchaseSku.ParseLotName(lotName) is (PurchaseSkuType.Bundles1Click, var ids)
        ? ids.Split(PurchaseSku.Bundles1ClickIdsSeparator).Select(id => PurchaseSku.CreateLotName(PurchaseSkuType.Bundle, id))
        : [lotName];
}
