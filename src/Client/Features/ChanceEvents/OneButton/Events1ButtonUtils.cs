namespace Velmorin.Client.Features;

/// <summary>The supplies of a one-button event, and the dots about them.</summary>
public sealed class Events1ButtonUtils(Player player, ActivitiesShopsModule shops, LeaderboardWindowPresenter leaderboards)
{
    /// <summary>The key of one of the event's own texts: "name", "title1", "description".</summary>
    public static string TextKey(Events1ButtonConfigData row, string part) => $"#event_1button_{part}_{row.Id.Digits()}";

    public bool HasFreeSuppliesToBuy(Events1ButtonConfigData row) => OffersOf(row).Exists(offer => offer.ConfigData.IsFree && !offer.IsSoldOut);

    public bool HasAnySupplies(Events1ButtonConfigData row) => FindOwnedSupply(row) is not null;

    /// <summary>The first thing that its shop sells of which the player has some.</summary>
    public RewardBase? FindOwnedSupply(Events1ButtonConfigData row) =>
        OffersOf(row).SelectMany(offer => offer.Rewards).FirstOrDefault(supply => player.Count(supply.RewardId) > 0);

    /// <summary>The dot of the event's button at home.</summary>
    public async Task<bool> ShouldShowMainWindowBadge(Events1ButtonConfigData row, EventRun run) =>
        run.IsActive ? HasFreeSuppliesToBuy(row) || HasAnySupplies(row) : await leaderboards.HasUnClaimedRankingReward(run);

    List<ActivityShopWrapper> OffersOf(Events1ButtonConfigData row) => shops.GetShops(visualGroup: row.supplies_visual_group);
}
