namespace Velmorin.Client.Features;

/// <summary>The bundles of a puzzle's event, in the events' own bank window.</summary>
public sealed class GameEventOffers(BundleVisualUtils bundles, ScopeNode scope)
{
    const string Bank = nameof(BankEventsWindow);

    /// <summary>False when the event has none, and when all are bought.</summary>
    public bool AreOnSale(GameEventConfigData row) => bundles.HasAnyActiveBundleGroupForPages(Bank, row.bundle_group_pages);

    /// <summary>False when there is nothing to open.</summary>
    public bool Open(GameEventConfigData row)
    {
        if (row.bundle_group_pages.Count == 0) LogUtil.LogError(this, $"No bundle groups for event {row.Id}");
        if (!AreOnSale(row)) return false;
        scope.Life.Start(() => bundles.OpenBankEventWindowPages(row.bundle_group_pages, spineName: row.spine_name));
        return true;
    }

    public bool HasDot(GameEventConfigData row) => row.bundle_group_pages is [var first, ..] && bundles.ShouldShowWindowBadge(Bank, [first]);
}
