namespace Velmorin.SharedRules;

public sealed class ActivitiesServerData
{
    /// <summary>Running activities of the client's own schedule, by the id of their row.</summary>
    public SortedTextMap<ActivityServerData> Activities = new();

    /// <summary>Running activities of the server's schedule, by the id of their row.</summary>
    public SortedTextMap<ActivityServerData> ServerActivities = new();

    /// <summary>How often each activity has ended.</summary>
    public SortedTextMap<ActivityHistoryServerData> ActivityHistory = new();
    public SortedTextMap<ActivitiesShopServerData> Shops = new();
    public SortedTextMap<BattlePassServerData> BattlePasses = new();
    public SortedTextMap<LoginBonusServerData> LoginBonuses = new();
    public SortedTextMap<BundleGroupServerData> BundleGroups = new();
    public BattlePassMetaServerData? BattlePassMetaServerData;

    /// <summary>Finds a run by the id of its row; one of the client's schedule comes first.</summary>
    public bool HasActiveActivity(string key, [NotNullWhen(true)] out ActivityServerData? activity) =>
        Activities.TryGetValue(key, out activity) || ServerActivities.TryGetValue(key, out activity);

    /// <summary>Finds a run; one of the server's schedule comes first.</summary>
    public bool GetActiveActivityByGuid(Guid guid, [NotNullWhen(true)] out ActivityServerData? activity) =>
        GetActiveServerActivityByGuid(guid, out activity) || GetActiveClientActivityByGuid(guid, out activity);

    public bool GetActiveServerActivityByGuid(Guid guid, [NotNullWhen(true)] out ActivityServerData? activity) =>
        Find(ServerActivities, guid, out activity);

    public bool GetActiveClientActivityByGuid(Guid guid, [NotNullWhen(true)] out ActivityServerData? activity) =>
        Find(Activities, guid, out activity);

    static bool Find(SortedTextMap<ActivityServerData> runs, Guid guid, [NotNullWhen(true)] out ActivityServerData? activity)
    {
        activity = runs.Values.FirstOrDefault(candidate => candidate.Guid == guid);
        return activity is not null;
    }
}

public sealed class ActivityHistoryServerData
{
    public string Id = "";
    public int RepeatedCount;
}
