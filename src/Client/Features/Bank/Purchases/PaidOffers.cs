namespace Velmorin.Client.Features;

/// <summary>Knows an offer by the name under which it was paid: for a payment that was made on another device, or after a later one began.</summary>
public sealed class PaidOffers(Player player, BundlesActivitiesModule bundles, ActivitiesShopsModule shops)
{
    /// <summary>Null for an offer that the sheets no longer have.</summary>
    public CommandDataBase? CommandFor(string lotName) => PurchaseSku.ParseLotName(lotName) switch
    {
        (PurchaseSkuType.Bundle, var id) => GroupOf(id)?.Purchase(BundleIds(id)),
        (PurchaseSkuType.Bundles1Click, var ids) => GroupOf(ids)?.PurchaseAll(BundleIds(ids)),
        (PurchaseSkuType.Shop, var id) => ShopCommand(id),
        (PurchaseSkuType.BattlePass, var id) => new BuyPremiumBattlePassCommand { Id = id },
        (PurchaseSkuType.MonthlyCard, var type) => new MonthlyCardBuyLotCommand { Type = type },
        _ => null,
    };

    /// <summary>Whether all that was paid for could be had now.</summary>
    public bool CanGrant(string lotName) => PurchaseStock.GetLeft(player.Profile, lotName, player.Rules) > 0;

    /// <summary>What the command will bring, while its offer can be granted.</summary>
    public List<RewardBase> RewardsOf(CommandDataBase command)
    {
        return player.AsReceived(command switch
        {
            BundlesApplyCommand bundle => OfBundles(bundle.Ids),
            BundlesBuyGroupWithOneButtonCommand group => OfBundles(group.BundleIds),
            ActivitiesShopsApplyCommand shop => [.. shop.Ids.SelectMany(id =>
                new ActivityShopWrapper(player.Table<ActivitiesShopsConfigProvider>().activitiesShops[id], player.Profile, shop.ActivityGuid).Rewards)],
            PurchaseThreeDaysBundleCommand => PurchasesCommandProcessor.GetThreeFaysBundleRewards(0, player.Table<ActivitiesShopsConfigProvider>()),
            BuyPremiumBattlePassCommand pass => BattlePassCommandProcessor.GetBattlePassRewardsForPremium(player.Profile,
                player.Table<BattlePassConfigProvider>(), player.Table<BattlePassStepsConfigProvider>(), pass.Id),
            MonthlyCardBuyLotCommand card => [new(RewardType.Resource, ResourcesUtils.Gems, MonthlyCardTerms.Of(card.Type, player.Constants)!.PurchaseReward)],
            _ => [],
        });

        List<RewardBase> OfBundles(List<int> ids) => [.. ids.SelectMany(id => player.Table<BundlesConfigsProvider>().Bundles[id].rewards)];
    }

    static List<int> BundleIds(string ids) =>
        [.. ids.Split(PurchaseSku.Bundles1ClickIdsSeparator).Select(id => int.TryParse(id, CultureInfo.InvariantCulture, out var number) ? number : -1)];

    /// <summary>What was paid is owed also when its run is over.</summary>
    BundleGroupWrapper? GroupOf(string ids) =>
        player.Table<BundlesConfigsProvider>().Bundles.TryGetValue(BundleIds(ids)[0], out var bundle) &&
        player.Table<BundleGroupsConfigsProvider>().FindGroupOf(bundle) is { } row
            ? bundles.GetActiveBundleGroups().Find(open => open.ConfigData == row) ?? new BundleGroupWrapper(row, new() { Id = row.id }, [])
            : null;

    CommandDataBase? ShopCommand(string id)
    {
        if (!player.Table<ActivitiesShopsConfigProvider>().activitiesShops.TryGetValue(id, out var row)) return null;
        if (row.visual_group == PurchasesCommandProcessor.ThreeFaysBundleVisualGroups[0]) return new PurchaseThreeDaysBundleCommand();
        return (shops.GetShops().Find(open => open.ConfigData == row) ?? new ActivityShopWrapper(row, player.Profile, Guid.Empty)).Purchase();
    }
}
