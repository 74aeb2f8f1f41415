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

    /// <summary>Whether the command would bring all that was paid for now, and take nothing away that was paid for before.</summary>
    public bool CanGrant(CommandDataBase command)
    {
        var (profile, rules) = (player.Profile, player.Rules);
        return command switch
        {
            BundlesApplyCommand bundle => AreLeft(bundle.Ids),
            BundlesBuyGroupWithOneButtonCommand group => AreLeft(group.BundleIds),
            ActivitiesShopsApplyCommand shop => shop.Ids.TrueForAll(id =>
                player.Table<ActivitiesShopsConfigProvider>().activitiesShops.TryGetValue(id, out var row) &&
                !new ActivityShopWrapper(row, profile, shop.ActivityGuid).IsSoldOut),
            PurchaseThreeDaysBundleCommand => profile.Purchases.ThreeDaysBundleData.ThreeDaysBundleClaimedDay == 0,
            BuyPremiumBattlePassCommand pass => profile.ActivitiesData.BattlePasses.GetValueOrDefault(pass.Id) is { IsPremium: false },
            MonthlyCardBuyLotCommand card => profile.MonthlyCards.Find(card.Type)?.IsRunning(player.Now) != true &&
                MonthlyCardCommandProcessor.GetClaimRewardsCount(profile, card.Type, player.Now) == 0,
            _ => false,
        };

        bool AreLeft(List<int> ids) => ids.TrueForAll(id =>
            player.Table<BundlesConfigsProvider>().Bundles.TryGetValue(id, out var row) && BundlesUtils.GetLeft(profile, row, rules) > 0);
    }

    /// <summary>What a command that <see cref="CanGrant"/> allows will bring.</summary>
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
