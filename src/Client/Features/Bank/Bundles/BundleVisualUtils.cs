/*
 * Opens the shop windows on the pages that have something to sell, answers whether a dot is due,
 * and takes a purchase from the click to its result. Page names go through OpenPages, which keeps
 * those with an open bundle group in the module, and the windows are built from what remains. Both
 * ways of buying first ask whether the group still sells, then hand over a command that names its
 * run. Profile, constants and module are read anew at each call, so nothing here can go stale.
 */
using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Features;

/// <summary>What every screen that offers bundles does: open the bank on the right pages, ask for dots, buy.</summary>
public sealed class BundleVisualUtils(GameUi ui, BundlesActivitiesModule module, PurchaseProceedHelper purchases)
{
    public BundlesActivitiesModule Module => module;

    public PurchaseProceedHelper Purchases => purchases;

    Constants Constants => ui.Player.Constants;

    /// <summary>Opens nothing when none of the pages has anything.</summary>
    public Task OpenBankWindowPages(IEnumerable<string> pages, string? activityName = null) =>
        BankPages(pages, activityName) is [var first, ..] open ? ui.Windows.Show(new BankWindow.ShowData(first, open, activityName)) : Task.CompletedTask;

    /// <inheritdoc cref="OpenBankWindowPages"/>
    /// <param name="spineName">Address of whoever stands behind the counter; may be empty.</param>
    public Task OpenBankEventWindowPages(IEnumerable<string> pages, string? activityName = null, string spineName = "") =>
        OpenPages(nameof(BankEventsWindow), pages, activityName).FirstOrDefault() is { } page
            ? ui.Windows.Show(new BankEventsWindow.ShowData(page, activityName, spineName))
            : Task.CompletedTask;

    public Task OpenBankWindowWithGemsAndBundles(bool isGemsFirst)
    {
        List<BankWindow.PageVisualData> pages = [new(BankWindow.VisualType.GemsPage), .. BankPages(Constants.bank_window_bundle_pages)];
        // The gems page is there in any case, so index 0 exists. Index 1 exists only when a bundle
        // page is open: with gems alone the count is 1, and gems are shown even if bundles were
        // asked for.
        return ui.Windows.Show(new BankWindow.ShowData(pages[isGemsFirst || pages.Count == 1 ? 0 : 1], pages));
    }

    public Task OpenBankWindowWithMonthlyCardBPAndBundles(bool isMonthlyCardFirst, bool isBPFirst)
    {
        List<BankWindow.PageVisualData> pages = [new(BankWindow.VisualType.BattlePass)];
        var hasCards = ui.Player.IsUnlocked(Constants.monthly_card_page_unlock);
        if (hasCards) pages.Add(new(BankWindow.VisualType.MonthlyCard));
        pages.AddRange(BankPages(Constants.bank_recharge_bundles));
        // The battle pass stands at 0 and the monthly card, if unlocked, at 1. A locked card can't
        // be chosen, and the choice then falls to the second flag. With neither chosen, the last
        // page opens: of pass, card and two bundle pages that is index 3, of the pass alone index
        // 0.
        return ui.Windows.Show(new BankWindow.ShowData(isMonthlyCardFirst && hasCards ? pages[1] : isBPFirst ? pages[0] : pages[^1], pages));
    }

    /// <summary>
    /// Null pages count as no pages here and give false, while for the badge below null stands for
    /// the whole window.
    /// </summary>
    public bool HasAnyActiveBundleGroupForPages(string windowName, IEnumerable<string>? pages, string? activityName = null) =>
        OpenPages(windowName, pages ?? [], activityName).Any();

    /// <summary>Without pages, for the whole window.</summary>
    public bool ShouldShowWindowBadge(string windowName, IEnumerable<string>? pages = null) =>
        (pages ?? []).DefaultIfEmpty().Any(page => module.HasBadge(new(windowName, page)));

    public bool ShouldShowMainWindowOneTimeRechargeBadge()
    {
        var filter = new BundleFilter(nameof(OneTimeRechargeWindow));
        // The second test looks only at the first bundle still for sale in the first open group; a
        // ready one further back doesn't light the dot by it.
        return module.HasAnyNotSeenBundle(filter)
            || module.GetActiveBundleGroups(filter) is [{ GetBundlesToShow: [{ Verdict: BundleVerdict.Ready }, ..] }, ..];
    }

    /// <summary>True when it was bought. Otherwise the player has been led to where the rest of the price is to be had.</summary>
    /// <param name="displayName">For the payment page: a key or a text.</param>
    public async Task<bool> BuyBundle(BundleWrapper bundle, BundleGroupWrapper group, string displayName)
    {
        // A window can outlast the sale, so this comes before the verdict. CheckOpen has already
        // told the player why.
        if (!CheckOpen(group)) return false;
        var (row, command) = (bundle.ConfigData, group.Purchase([bundle.Id]));
        switch (bundle.Verdict)
        {
            case BundleVerdict.SoldOut:
                ui.Refuse("#label_sold_out");
                return false;
            case BundleVerdict.ConditionNotMet or BundleVerdict.NotRecharged:
                await OpenBankWindowWithGemsAndBundles(isGemsFirst: false);
                return false;
        }
        // Real money is asked only for a bundle without a condition. The others are settled by
        // ui.Buy, and its answer is the result.
        if (row.HasCondition || !row.IsRealMoney) return ui.Buy(row.price_id, BundlesUtils.GetCost(row), command);
        var lotName = PurchaseSku.CreateLotName(PurchaseSkuType.Bundle, bundle.Id.Digits());
        if (await purchases.Purchase(row.DecimalPrice, lotName, displayName, command)) return true;
        LogUtil.LogLine(LogLevel.Information, $"[BuyBundle] id:{bundle.Id} NOT Success");
        return false;
    }

    /// <summary>Everything of a group for its one price. Null when nothing was bought, else what it gave.</summary>
    public async Task<List<RewardBase>?> BuyGroupWithOneButton(BundleGroupWrapper group, string displayName)
    {
        // Read before the purchase, because the purchase changes the profile. The same list gives
        // the ids of the lot, those of the command and the rewards returned, so the three agree.
        var bundles = BundlesUtils.GetBundlesOfOneButton(ui.Player.Profile, group.ConfigData, ui.Player.Rules);
        // With nothing left to buy this ends without a message; only a closed group shows one.
        if (bundles.Count == 0 || !CheckOpen(group)) return null;
        var ids = bundles.ConvertAll(bundle => bundle.id);
        var lotName = PurchaseSku.CreateLotName(PurchaseSkuType.Bundles1Click, string.Join(PurchaseSku.Bundles1ClickIdsSeparator, ids));
        return await purchases.Purchase(group.ConfigData.DecimalAllPrice, lotName, displayName, group.PurchaseAll(ids))
            ? [.. bundles.SelectMany(bundle => bundle.rewards)]
            : null;
    }

    bool CheckOpen(BundleGroupWrapper group)
    {
        var isOpen = module.IsOpen(group);
        if (!isOpen) ui.Refuse("#info_window_event_finished");
        return isOpen;
    }

    List<BankWindow.PageVisualData> BankPages(IEnumerable<string> pages, string? activityName = null) =>
        [.. OpenPages(nameof(BankWindow), pages, activityName).Select(page => new BankWindow.PageVisualData(BankWindow.VisualType.Bundles, page))];

    /// <summary>
    /// Lazy, so Any and FirstOrDefault stop at the first open page. Each page asked may also make
    /// the module clear ended runs out of the profile.
    /// </summary>
    IEnumerable<string> OpenPages(string windowName, IEnumerable<string> pages, string? activityName) =>
        pages.Where(page => module.HasAnyActiveBundleGroup(new(windowName, page, ActivityName: activityName)));
}
