/*
 * Shows the bundles of one tab as a row of cards and keeps them in step with the profile and the
 * clock. Init sets the filter, gathers the tabs and selects the first; SelectTab empties the shelf
 * and calls Refresh, which asks the module again and renews cards, timer, tabs and dots. A
 * purchase and an end noticed in Tick lead back to Refresh as well. Init has to come first, as
 * until then the filter is bound to no window or page.
 */
namespace Velmorin.Client.Features;

/// <summary>The bundles of one page, in tabs: in the bank, and in the shop of an event.</summary>
public sealed class BundlesPage : BankPage
{
    /// <summary>
    /// Offers without an end have DateTime.MaxValue as theirs, which lies beyond this, so they show
    /// no timer.
    /// </summary>
    static readonly TimeSpan longestTimer = TimeSpan.FromDays(365);

    readonly GameUi ui;
    readonly BundleVisualUtils bundles;
    readonly ClientActivities activities;
    readonly string window;
    readonly bool isEvent;
    readonly Vector2 cardSize;
    readonly TabTrough changeTabButtons = new();
    readonly TimerCapsule timerContainer = new();
    readonly Row elements;
    readonly AllInOneCard buyWithOneButtonContainer;
    [Unnamed] readonly Node placeOfAllInOne;
    readonly Stamp soldOut = new();
    [Unnamed] readonly ScrollView shelf;
    BundleFilter filter = new();
    List<string> tabs = [];
    string selectedTab = "";
    List<BankWindowBundleView.ShowData> offers = [];

    /// <param name="isEvent">Narrower cards, which leave room for the seller and show what is in them.</param>
    public BundlesPage(GameUi ui, BankFrame frame, BundleVisualUtils bundles, ClientActivities activities, bool isEvent = false) : base(frame)
    {
        (this.ui, this.bundles, this.activities, this.isEvent) = (ui, bundles, activities, isEvent);
        (window, cardSize) = isEvent ? (nameof(BankEventsWindow), new Vector2(324, 800)) : (nameof(BankWindow), new Vector2(430, 680));
        var (left, top, right, gap) = isEvent ? (530, 202, 40, 18) : (60, 232, 60, 26);
        elements = new Row(gap);
        buyWithOneButtonContainer = new AllInOneCard(cardSize);
        placeOfAllInOne = new Node { buyWithOneButtonContainer }.Sized(cardSize.X, cardSize.Y);
        shelf = Wares.Shelf(new Row(gap) { elements, placeOfAllInOne }.Padded(new(20, 24, 20, 16)));
        // The shelf reaches 20 to the left and 24 above the cards, and its padding takes that
        // back. In the bank it starts at 40, 208 and is 1840 by 720, with the first card at 60,
        // 232.
        Add(shelf.At(left - 20, top - 24, 1920 - left - right + 40, cardSize.Y + 40));
        Add(changeTabButtons.At(left, top - 88), timerContainer.AtTopRight(right, top - 86), soldOut.AtCenter((left - right) / 2f));
    }

    public event Action? Bought;

    /// <summary>Of what is on show.</summary>
    public DateTime End { get; private set; } = DateTime.MaxValue;

    /// <param name="activityName">Only its groups are listed; null for all.</param>
    public BankPage Init(string page, string? activityName)
    {
        filter = new BundleFilter(window, page, ActivityName: activityName);
        // Gathered here only: a tab whose groups have sold out can still be selected until the
        // next Init.
        tabs = [.. bundles.Module.GetActiveBundleGroups(filter).Select(group => group.ConfigData.tab_to_show).Distinct()];
        ShowTitles("#bank_window_title1_" + page, "#bank_window_title2_" + page);
        SelectTab(tabs.FirstOrDefault(""));
        return this;
    }

    public override void Refresh()
    {
        var groups = bundles.Module.GetActiveBundleGroups(filter with { Tab = selectedTab });
        // These come after the offers already shown, and DistinctBy keeps the first of each. It
        // relies on the module giving the same wrapper for the same run and id: with A and B on
        // show and A sold out, only B is left here, yet the row stays A, B.
        var left = groups.SelectMany(group => group.GetBundlesToShow.Select(bundle => new BankWindowBundleView.ShowData(bundle, group)));
        // What has been taken keeps its place until the tab opens anew, or what costs something would slide under the pointer.
        offers = [.. offers.Where(offer => bundles.Module.IsOpen(offer.BundleGroupWrapper)).Concat(left).DistinctBy(offer => offer.BundleWrapper)];
        // Marked before the tabs ask for their badges below, so that this tab's dot for unseen
        // bundles is already out.
        groups.ForEach(bundles.Module.MarkBundlesAsSeen);
        elements.Show(offers, () => new BankWindowBundlesPageElement(ui, bundles, cardSize, elements.Children.Count, isEvent),
            (element, offer) => element.Init(offer, OnBought));
        soldOut.Active = offers.Count == 0;
        if (offers is [{ BundleGroupWrapper: var first }, ..]) ShowBackdrop(first.ConfigData.image);
        // The first offer's group sets the end for the whole tab. An empty shelf gets MaxValue, or
        // Tick would find the end passed and refresh again and again.
        End = offers.Count > 0 ? bundles.Module.GetOffersEnd(offers[0].BundleGroupWrapper) : DateTime.MaxValue;
        ShowTimer();
        // Only a tab with exactly one open group can have the button, since the price is that of
        // one group.
        ShowOneButton(groups is [{ ConfigData.HasBuyAllViaOneButton: true } only] ? only : null);
        changeTabButtons.Show(tabs, () => new BankChangeTabButton(), (button, tab) => button.Init(tab, tab == selectedTab, TitleOf(tab),
            bundles.Module.HasBadge(new(window, filter.Page, tab)), () => SelectTab(tab)));
        RefreshWindowDots();
    }

    protected override void Tick()
    {
        // The day's offers are followed by those of the next.
        if (End <= ui.Player.Now)
        {
            // Before the refresh, because Refresh reads the activities through the module and
            // takes the new End from them.
            activities.CheckActivities();
            Refresh();
        }
        ShowTimer();
    }

    static string TitleOf(string tab) => "#bank_window_tab_" + tab;

    /// <summary>
    /// The offers are emptied before Refresh, which would otherwise keep the still open ones of the
    /// former tab.
    /// </summary>
    void SelectTab(string tab)
    {
        (selectedTab, shelf.Offset, offers, placeOfAllInOne.Active) = (tab, Vector2.Zero, [], false);
        Refresh();
        foreach (var element in elements.OfType<BankWindowBundlesPageElement>()) element.Rise();
    }

    void ShowTimer()
    {
        timerContainer.Active = ui.TimeUntil(End) < longestTimer;
        if (timerContainer.Active) timerContainer.Text = ui.TimeLeftText(End);
    }

    void ShowOneButton(BundleGroupWrapper? group)
    {
        buyWithOneButtonContainer.Active = group is not null && BundlesUtils.IsOneButtonWorthIt(ui.Player.Profile, group.ConfigData, ui.Player.Rules);
        // Switched on here but not off: after the purchase the card goes and its place stays,
        // until SelectTab clears it.
        placeOfAllInOne.Active |= buyWithOneButtonContainer.Active;
        if (group is null) return;
        bundles.Purchases.InitRealPurchaseButton(buyWithOneButtonContainer.Button, group.ConfigData.price_all_id, group.ConfigData.DecimalAllPrice);
        buyWithOneButtonContainer.Button.SetOnClickAction(() => BuyAll(group));
    }

    async Task BuyAll(BundleGroupWrapper group)
    {
        // Null means that nothing was bought, and the window stays as it is.
        if (await bundles.BuyGroupWithOneButton(group, TitleOf(selectedTab)) is not { } rewards) return;
        OnBought();
        await ui.ShowRewards(rewards);
        FindAbove<UIWindowBase>()?.HideWindow();
    }

    /// <summary>
    /// Shared by the single cards and the button for all. Refresh runs before the event, so
    /// listeners find End up to date.
    /// </summary>
    void OnBought()
    {
        this.PlaySound("coin");
        Refresh();
        Bought?.Invoke();
    }
}
