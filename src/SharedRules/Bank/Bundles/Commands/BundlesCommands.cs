namespace Velmorin.SharedRules;

public sealed class BundlesApplyCommand : CommandDataBase
{
    public Guid ActivityGuid;
    public List<int> Ids = [];

    /// <summary>Units of each bundle.</summary>
    public ulong Count;
}

public sealed class BundlesBuyGroupWithOneButtonCommand : CommandDataBase
{
    public Guid ActivityGuid;
    public int GroupId;

    /// <summary>The bundles that the player saw.</summary>
    public List<int> BundleIds = [];
}

public sealed class FinishActivitiesBundleGroupsCommand : CommandDataBase
{
    /// <summary>Group ids as text.</summary>
    public List<string> Ids = [];
}
