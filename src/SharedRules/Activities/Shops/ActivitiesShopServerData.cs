namespace Velmorin.SharedRules;

public sealed class ActivitiesShopServerData
{
    public string Id = "";

    /// <summary>The run of the activity in which the offer was first bought.</summary>
    public Guid ParentActivityGuid;
    public int BoughtCount;
}
