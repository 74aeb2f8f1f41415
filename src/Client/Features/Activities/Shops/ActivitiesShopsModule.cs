namespace Velmorin.Client.Features;

/// <summary>The offers of the activities that run now.</summary>
public sealed class ActivitiesShopsModule(Player player, ClientActivities client) : ActivityBoundModule<ActivitiesShopServerData>(player, client)
{
    public IReadOnlyList<ActivityShopWrapper> Shops => GetShops();

    protected override SortedTextMap<ActivitiesShopServerData> Records => Player.Profile.ActivitiesData.Shops;

    OrderedDictionary<string, ActivitiesShopConfigData> Rows => Player.Table<ActivitiesShopsConfigProvider>().activitiesShops;

    /// <summary>In the order of the sheet. An empty filter lets everything pass.</summary>
    public List<ActivityShopWrapper> GetShops(string? activityName = null, string? activityGroup = null, string? visualGroup = null)
    {
        Sync();
        List<ActivityShopWrapper> offers = [];
        foreach (var row in Rows.Values)
        {
            if (Passes(activityName, row.activity_name) && Passes(activityGroup, row.activity_group) && Passes(visualGroup, row.visual_group) &&
                ActivityUtils.FindRun(Player.Profile, Player.Rules, row.activity_name, row.activity_group) is { } run &&
                (Records.ContainsKey(row.id) || Player.IsUnlocked(row.binaryUnlockData)))
            {
                offers.Add(new ActivityShopWrapper(row, Player.Profile, run.Guid));
            }
        }
        return offers;

        static bool Passes(string? filter, string value) => string.IsNullOrEmpty(filter) || filter == value;
    }

    public void EnsureActiveShopsStarted() => Sync();

    protected override bool HasRow(string id) => Rows.ContainsKey(id);

    protected override CommandDataBase FinishCommand(List<string> ids) => new FinishActivitiesShopsCommand { Ids = ids };
}
