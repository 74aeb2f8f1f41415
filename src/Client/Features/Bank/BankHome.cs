namespace Velmorin.Client.Features;

/// <summary>The bank on the home screen: its circle buttons and its pop-ups.</summary>
public sealed class BankHome(GameUi ui, BundleVisualUtils bundles, MainPasses passes)
{
    bool hasPushedThreeDays;

    public bool CanRecruit => SummonCommandProcessor.CanSummonAnyCharacter(Player.Profile, Player.Rules);

    Player Player => ui.Player;

    public HomeButton? BundlesButton() =>
        PagesButton(Player.Constants.bank_window_bundle_pages, () => bundles.OpenBankWindowWithGemsAndBundles(isGemsFirst: false));

    public HomeButton? RechargeButton() =>
        PagesButton(Player.Constants.bank_recharge_bundles, () => bundles.OpenBankWindowWithMonthlyCardBPAndBundles(false, false));

    public HomeButton? CardsButton() => Player.IsUnlocked(Player.Constants.monthly_card_page_unlock)
        ? new HomeButton(MonthlyCardCommandProcessor.HasAnyCardToClaim(Player.Profile, Player.Now),
            () => bundles.OpenBankWindowWithMonthlyCardBPAndBundles(isMonthlyCardFirst: true, isBPFirst: false))
        : null;

    public HomeButton PassButton()
    {
        passes.ClaimFinishedQuests();
        return new HomeButton(passes.HasAnythingToClaim, () => bundles.OpenBankWindowWithMonthlyCardBPAndBundles(isMonthlyCardFirst: false, isBPFirst: true))
        {
            Prepare = ui.Windows.GetWindow<BankWindow>,
        };
    }

    public HomeButton FountainButton() =>
        new(CanRecruit || SummonFountainOfWishesWindow.CanWishMany(Player), () => ui.Windows.Show<SummonFountainOfWishesWindow>())
        {
            Prepare = ui.Windows.GetWindow<SummonFountainOfWishesWindow>,
        };

    public HomeButton? ThreeDaysButton() => ThreeDaysBundleWindow.ClaimedBy(Player) < ThreeDaysBundleWindow.DaysCount
        ? new HomeButton(ThreeDaysBundleWindow.CanClaimNow(Player) || ThreeDaysBundleWindow.ShouldShowBadge(Player), async () =>
        {
            await ui.Windows.Show<ThreeDaysBundleWindow>();
            Player.MarkSeenToday(ThreeDaysBundleWindow.KeyOnThreeDaysBundle);
        })
        : null;

    public HomeButton? OfferButton<TWindow>(Func<BundleGroupWrapper, IShows<TWindow>> show) where TWindow : UIWindowBase =>
        GroupsOf<TWindow>() is [var group, ..] ? new HomeButton(bundles.ShouldShowWindowBadge(typeof(TWindow).Name), () => ui.Windows.Show(show(group))) : null;

    public HomeButton? OneTimeRechargeButton() => OfferButton(_ => new OneTimeRechargeWindow.ShowData()) is { } button
        ? button with { HasDot = bundles.ShouldShowMainWindowOneTimeRechargeBadge() }
        : null;

    /// <summary>As an offer once while the game runs, and whenever a part of it waits.</summary>
    public async Task<int> PushThreeDays()
    {
        var isOffer = ThreeDaysBundleWindow.ClaimedBy(Player) == 0 && !hasPushedThreeDays;
        if (!isOffer && !ThreeDaysBundleWindow.CanClaimNow(Player)) return 0;
        hasPushedThreeDays = true;
        await ui.Windows.ShowAndWait<ThreeDaysBundleWindow>();
        return 1;
    }

    /// <summary>The most urgent first.</summary>
    public async Task<int> PushBundles(PushRun run)
    {
        var due = bundles.Module.GetActiveBundlesToPush(run.HostWindowName)
            .OrderByDescending(group => group.Bundles[0].ConfigData.push_priority).ThenByDescending(group => group.Bundles[0].Id)
            .Take(Math.Max(run.Budget, Player.Constants.bundles_push_limit));
        var shown = 0;
        foreach (var group in due)
        {
            var bundle = group.Bundles[0];
            var isValue = bundle.ConfigData.push_bundle_prefab == nameof(BundleValueWindow);
            if (!isValue && bundle.ConfigData.push_bundle_prefab != nameof(BundleHasNoResourceWindow)) continue;
            if (shown > 0 && !await run.HostIsBack()) break;
            bundle.PushedTimes++;
            shown++;
            await (isValue ? ui.Windows.ShowAndWait(new BundleValueWindow.ShowData(group)) : ui.Windows.ShowAndWait(new BundleHasNoResourceWindow.ShowData(group)));
        }
        return shown;
    }

    /// <summary>For the first of the resources that a neighbour has to offer.</summary>
    public Task OfferHelp(IEnumerable<string> resourceIds)
    {
        var groups = GroupsOf<BundleHasNoResourceWindow>();
        var help = resourceIds.SelectMany(id => groups.Where(group => Holds(group, id))).FirstOrDefault();
        return help is null ? Task.CompletedTask : ui.Windows.Show(new BundleHasNoResourceWindow.ShowData(help));

        static bool Holds(BundleGroupWrapper group, string id) => group.GetBundlesToShow.Exists(bundle => bundle.ConfigData.rewards.Exists(one => one.RewardId == id));
    }

    List<BundleGroupWrapper> GroupsOf<TWindow>() => bundles.Module.GetActiveBundleGroups(new(typeof(TWindow).Name));

    HomeButton? PagesButton(IReadOnlyList<string> pages, Func<Task> open) => bundles.HasAnyActiveBundleGroupForPages(nameof(BankWindow), pages)
        ? new HomeButton(bundles.ShouldShowWindowBadge(nameof(BankWindow), pages), open) { Prepare = ui.Windows.GetWindow<BankWindow> }
        : null;
}
