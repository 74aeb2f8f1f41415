/*
 * Records how often the player has bought each bundle of a group.
 */
namespace Velmorin.SharedRules;

public sealed class BundleGroupServerData : ActivityBoundServerData
{
    public int Id;
    public List<BundleServerData> Bundles = [];
}

public sealed class BundleServerData
{
    public int Id;
    public int PurchasedCount;
}
