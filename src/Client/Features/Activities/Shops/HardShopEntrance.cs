namespace Velmorin.Client.Features;

/// <summary>The premium shop's tile at home. Its dot is on until the player has looked at the shop's current run.</summary>
public sealed class HardShopEntrance(WindowManager windows, ActivitiesShopsModule shops, PlayerPrefsWrapper prefs, StoredIdentity identity)
{
    public const string VisualGroup = "main_home_hard_shop";

    public bool HasDot => GetCurrentHardShopActivityGuid() is { Length: > 0 } run && run != prefs.GetString(GetHardShopBadgePrefsKey());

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
