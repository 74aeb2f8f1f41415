namespace Velmorin.Client.Features;

/// <summary>Which groups a question is about. What is empty lets everything pass.</summary>
public sealed record BundleFilter(string? Window = null, string? Page = null, string? Tab = null, string? ActivityName = null, string? ActivityGroup = null)
{
    public bool Lets(BundleGroupConfigData group) => Is(Window, group.window_to_show) && Is(Page, group.page_to_show) && Is(Tab, group.tab_to_show)
        && Is(ActivityName, group.activity_name) && Is(ActivityGroup, group.activity_group);

    static bool Is(string? wanted, string value) => string.IsNullOrEmpty(wanted) || wanted == value;
}

/// <summary>
/// The bundles that are on offer now. A group opens when its condition holds, and stays open until the end of its activity, as
/// long as something of it is left.
/// </summary>
public sealed class BundlesActivitiesModule : IClientActivity
{
    readonly Player player;
    readonly Activities activities;
    readonly BundlesSeen seen;

    /// <summary>Groups of which nothing has been bought yet, with the run that each opened in.</summary>
    readonly Dictionary<int, BundleGroupServerData> opened = [];

    /// <summary>They remember how often they were pushed.</summary>
    readonly Dictionary<(Guid Run, int Id), BundleWrapper> wrappers = [];

    public BundlesActivitiesModule(Player player, ClientActivities client, Activities activities, PlayerPrefsWrapper prefs)
    {
        (this.player, this.activities, seen) = (player, activities, new BundlesSeen(prefs));
        client.RegisterActivity(this);
    }

    SortedTextMap<BundleGroupServerData> Records => player.Profile.ActivitiesData.BundleGroups;

    OrderedDictionary<int, BundleGroupConfigData> Rows => player.Table<BundleGroupsConfigsProvider>().BundleGroups;

    void IClientActivity.ActivitiesStartedEvent(IReadOnlyList<ClientActivityStartData> started) => EnsureActiveBundleGroupsStarted();

    void IClientActivity.ActivitiesFinishedEvent(IReadOnlyList<string> ids, bool isServerActivity) => EnsureActiveBundleGroupsStarted();

    /// <summary>Takes the purchases of ended runs out of the profile, so that their groups can open anew.</summary>
    public void EnsureActiveBundleGroupsStarted()
    {
        var ended = Records.Where(record => !Rows.ContainsKey(record.Value.Id) || !record.Value.GoesOn(player.Profile, player.Rules))
            .Select(record => record.Key).ToList();
        if (ended.Count == 0) return;
        player.Execute(new FinishActivitiesBundleGroupsCommand { Ids = ended });
        seen.KeepOnly(OpenGroups(new()));
    }

    /// <summary>In the order of the sheet.</summary>
    public List<BundleGroupWrapper> GetActiveBundleGroups(BundleFilter? filter = null)
    {
        EnsureActiveBundleGroupsStarted();
        return [.. OpenGroups(filter ?? new())];
    }

    public bool HasAnyActiveBundleGroup(BundleFilter filter) => GetActiveBundleGroups(filter).Count > 0;

    public bool HasAnyFreeBundle(BundleFilter filter) => HasAny(filter, (_, bundle) => bundle.ConfigData.IsFree);

    public bool HasAnyReadyRechargeBundle(BundleFilter filter) =>
        HasAny(filter, (_, bundle) => bundle.ConfigData.IsRecharge && bundle.Verdict == BundleVerdict.Ready);

    public bool HasAnyNotSeenBundle(BundleFilter filter) =>
        HasAny(filter, (group, bundle) => bundle.ConfigData.show_badge_if_not_seen && !seen.Has(group, bundle));

    /// <summary>Any of the three reasons for a dot.</summary>
    public bool HasBadge(BundleFilter filter) => HasAnyFreeBundle(filter) || HasAnyNotSeenBundle(filter) || HasAnyReadyRechargeBundle(filter);

    public void MarkBundlesAsSeen(BundleGroupWrapper group) => seen.Mark(group);

    /// <summary>The bundles that may offer themselves over that window, each as a group of its own.</summary>
    public List<BundleGroupWrapper> GetActiveBundlesToPush(string hostWindowName, IReadOnlySet<int>? idsToIgnore = null) =>
    [
        .. from open in GetActiveBundleGroups()
           from bundle in open.GetBundlesToShow
           where bundle.ConfigData.window_to_push == hostWindowName && idsToIgnore?.Contains(bundle.Id) != true
           where bundle.PushedTimes < player.Constants.each_bundle_push_limit
           select open with { Bundles = [bundle] },
    ];

    /// <summary>A window may have been left open over the end.</summary>
    public bool IsOpen(BundleGroupWrapper group) => IsSelling(group.ServerData);

    public DateTime GetOffersEnd(BundleGroupWrapper group) => EndOfSale(group.ServerData.ParentActivityGuid);

    /// <summary>Also false for a run whose time is up and that nobody has ended yet: its limits would start anew after each purchase.</summary>
    bool IsSelling(BundleGroupServerData group) => group.GoesOn(player.Profile, player.Rules) && EndOfSale(group.ParentActivityGuid) > player.Now;

    /// <summary>The offers of an event end where its claim phase begins.</summary>
    DateTime EndOfSale(Guid guid)
    {
        var end = activities.GetActivityFinishTime(null, null, guid);
        if (end == DateTime.MinValue || end == DateTime.MaxValue) return DateTime.MaxValue;
        return player.Profile.ActivitiesData.GetActiveServerActivityByGuid(guid, out var run)
            && player.Table<ServerActivitiesConfigProvider>().activities.TryGetValue(run.Id, out var row)
            ? end.AddSeconds(-row.claim_rewards_duration)
            : end;
    }

    bool HasAny(BundleFilter filter, Func<BundleGroupWrapper, BundleWrapper, bool> test) =>
        OpenGroups(filter).Any(group => group.GetBundlesToShow.Exists(bundle => test(group, bundle)));

    IEnumerable<BundleGroupWrapper> OpenGroups(BundleFilter filter)
    {
        foreach (var row in Rows.Values.Where(filter.Lets))
        {
            var record = Records.GetValueOrDefault(BundlesUtils.GetRecordKey(row.id)) ?? Unbought(row);
            if (record is null || !IsSelling(record)) continue;
            var bundles = player.Table<BundlesConfigsProvider>().GetBundlesOf(row).Select(bundle => Wrap(record.ParentActivityGuid, bundle)).ToList();
            if (bundles.Exists(bundle => bundle.CanPurchase)) yield return new BundleGroupWrapper(row, record, bundles);
        }
    }

    /// <summary>Null while the group's condition hasn't held, or its activity doesn't run.</summary>
    BundleGroupServerData? Unbought(BundleGroupConfigData row)
    {
        if (opened.TryGetValue(row.id, out var record) && record.GoesOn(player.Profile, player.Rules)) return record;
        return player.IsUnlocked(row.binaryUnlockData) && BundlesUtils.FindRun(player.Profile, row, player.Rules) is { } run
            ? opened[row.id] = new BundleGroupServerData { Id = row.id, ParentActivityGuid = run.Guid }
            : null;
    }

    BundleWrapper Wrap(Guid run, BundleConfigData bundle) =>
        wrappers.TryGetValue((run, bundle.id), out var known) ? known : wrappers[(run, bundle.id)] = new BundleWrapper(bundle, player);
}
