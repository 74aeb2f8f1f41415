namespace Velmorin.Client.Features;

/// <summary>A group of bundles that is open now.</summary>
/// <param name="ServerData">Until the first purchase, a record that is not in the profile.</param>
public sealed record BundleGroupWrapper(BundleGroupConfigData ConfigData, BundleGroupServerData ServerData, List<BundleWrapper> Bundles)
{
    /// <summary>Those that are not sold out.</summary>
    public List<BundleWrapper> GetBundlesToShow => Bundles.FindAll(bundle => bundle.CanPurchase);

    public BundlesApplyCommand Purchase(List<int> ids) => new() { ActivityGuid = ServerData.ParentActivityGuid, Ids = ids, Count = 1 };

    /// <summary>For the group's one price.</summary>
    public BundlesBuyGroupWithOneButtonCommand PurchaseAll(List<int> ids) =>
        new() { ActivityGuid = ServerData.ParentActivityGuid, GroupId = ConfigData.id, BundleIds = ids };
}
