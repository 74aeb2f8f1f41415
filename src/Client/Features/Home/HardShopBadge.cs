namespace Velmorin.Client.Features;

/// <summary>The dot of the premium shop: it is on until the player has looked at the shop's current run.</summary>
public sealed class HardShopBadge(ActivitiesShopsModule shops, PlayerPrefsWrapper prefs, StoredIdentity identity)
{
    public const string VisualGroup = "main_home_hard_shop";

    public bool IsOn => GetCurrentHardShopActivityGuid() is { Length: > 0 } run && run != prefs.GetString(GetHardShopBadgePrefsKey());

    public void MarkSeen() => prefs.SetString(GetHardShopBadgePrefsKey(), GetCurrentHardShopActivityGuid());

    string GetHardShopBadgePrefsKey() => "HardShopBadgeLastSeenActivityGuid_" + identity.UserIdOrEmpty;

    string GetCurrentHardShopActivityGuid()
    {
        var offers = shops.GetShops(visualGroup: VisualGroup);
        return (offers.Find(offer => offer.ConfigData.IsFree) ?? offers.FirstOrDefault())?.ServerData.ParentActivityGuid.ToString() ?? "";
    }
}
