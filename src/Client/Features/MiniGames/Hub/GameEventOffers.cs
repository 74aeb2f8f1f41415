namespace Velmorin.Client.Features;

/// <summary>The bundles of a puzzle's event, in the events' own bank window.</summary>
public sealed class GameEventOffers
{
    /// <summary>False when the event has none.</summary>
    public bool Open(GameEventConfigData row)
    {
        if (row.bundle_group_pages.Count == 0)
        {
            LogUtil.LogError(this, $"No bundle groups for event {row.Id}");
            return false;
        }
        // WAITS(BundleVisualUtils): open "BankEventsWindow" on row.bundle_group_pages for row.activity_name, and return true.
        return false;
    }

    // WAITS(BundlesActivitiesModule): a free, unseen or rechargeable bundle on any tab of the row's first page in "BankEventsWindow".
    public bool HasDot(GameEventConfigData row) => false;
}
