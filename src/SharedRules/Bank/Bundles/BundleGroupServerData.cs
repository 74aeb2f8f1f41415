namespace Velmorin.SharedRules;

public sealed class BundleGroupServerData
{
    public int Id;

    /// <summary>The run of the activity in which the group's first bundle was bought.</summary>
    public Guid ParentActivityGuid;
    public List<BundleServerData> Bundles = [];
}

public sealed class BundleServerData
{
    public int Id;
    public int PurchasedCount;
}
