/*
 * Keeps a list of run and bundle id pairs in the device's preferences, as JSON under one key. The
 * list is loaded at first use; Mark and KeepOnly change it in memory and write it back whole, only
 * when something has changed.
 */
using System.Text.Json;

namespace Velmorin.Client.Features;

/// <summary>The bundles that the player has looked at on this device, each in one run of its activity.</summary>
sealed class BundlesSeen(PlayerPrefsWrapper prefs)
{
    const string PrefsKey = "BundlesSeenInfo";

    /// <summary>
    /// Records compare by value, which Contains and Except rely on to find a mark built anew.
    /// </summary>
    sealed record BundleSeenInfo(string ActivityParentGuidString, int BundleId);

    sealed record BundlesSeenInfo(List<BundleSeenInfo>? BundlesSeen);

    List<BundleSeenInfo> Marks => field ??= Load();

    public bool Has(BundleGroupWrapper group, BundleWrapper bundle) => Marks.Contains(MarkOf(group, bundle));

    public void Mark(BundleGroupWrapper group)
    {
        // The list must be complete before AddRange, as the query itself reads Marks.
        var fresh = group.GetBundlesToShow.Select(bundle => MarkOf(group, bundle)).Except(Marks).ToList();
        Marks.AddRange(fresh);
        if (fresh.Count > 0) Save();
    }

    public void KeepOnly(IEnumerable<BundleGroupWrapper> open)
    {
        var runs = open.Select(RunOf).ToHashSet();
        if (Marks.RemoveAll(mark => !runs.Contains(mark.ActivityParentGuidString)) > 0) Save();
    }

    static string RunOf(BundleGroupWrapper group) => group.ServerData.ParentActivityGuid.ToString();

    static BundleSeenInfo MarkOf(BundleGroupWrapper group, BundleWrapper bundle) => new(RunOf(group), bundle.Id);

    void Save() => prefs.SetString(PrefsKey, RulesJson.Write(new BundlesSeenInfo(Marks)));

    /// <summary>Marks that can't be read cost no more than a few dots.</summary>
    List<BundleSeenInfo> Load()
    {
        try
        {
            // Without a stored text "{}" is read, whose missing list becomes an empty one.
            return RulesJson.Read<BundlesSeenInfo>(prefs.GetString(PrefsKey, "{}"))?.BundlesSeen ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }
}
