namespace Velmorin.Client.Features;

/// <summary>The premium shop's tile at home. Its dot is on until the player has looked at the shop's current run.</summary>
public sealed class HardShopEntrance(Player player, WindowManager windows, ActivitiesShopsModule shops, PlayerPrefsWrapper prefs, StoredIdentity identity)
{
    public const string VisualGroup = "main_home_hard_shop";

    public bool HasDot => GetCurrentHardShopActivityGuid() is { Length: > 0 } run && run != prefs.GetString(GetHardShopBadgePrefsKey());

    /// <summary>The resource itself or an item that turns into it, as long as it isn't sold out.</summary>
    public bool Sells(string resourceId) => shops.GetShops(visualGroup: VisualGroup).Exists(offer => !offer.IsSoldOut && offer.Rewards.Exists(reward =>
        reward.RewardId == resourceId
        || (player.Rules.ResourcesProvider.TryGetResource(player.Profile, reward.RewardId, out var item) && item.TurnsInto(resourceId))));

    public Task Open()
    {
        prefs.SetString(GetHardShopBadgePrefsKey(), GetCurrentHardShopActivityGuid());
        return windows.Show(new ShopWindow.ShowData(VisualGroup));
    }

    string GetHardShopBadgePrefsKey() => "HardShopBadgeLastSeenActivityGuid_" + identity.UserIdOrEmpty;

    string GetCurrentHardShopActivityGuid()
    {
        var offers = shops.GetShops(visualGroup: VisualGroup);
        return (offers.Find(offer => offer.ConfigData.IsFree) ?? offers.FirstOrDefault())?.ServerData.ParentActivityGuid.ToString() ?? "";
    }
}
