namespace Velmorin.Client.Features;

/// <summary>The bundles of one event, sold by somebody of that event. Open it with <see cref="BundleVisualUtils.OpenBankEventWindowPages"/>.</summary>
public sealed class BankEventsWindow : UIWindowBase<BankEventsWindow.ShowData>
{
    /// <param name="FirstPage">The name of the page of bundles.</param>
    /// <param name="SpineName">Empty for nobody.</param>
    public sealed record ShowData(string FirstPage, string? ActivityNameToShowFirst, string SpineName) : IShows<BankEventsWindow>;

    /// <summary>With a page as its value it leads here, without one to the bank.</summary>
    public const string BundlesQuest = "bundles_only_go_to";

    readonly GameUi ui;
    readonly BundleVisualUtils bundles;
    readonly Backdrop backdrop = new(blur: 7, wash: Colors.Wash(0.35f), vignette: true, topFade: true);
    readonly ScreenHead head = new();
    readonly BundlesPage bundlesPage;
    readonly Seller spine = new();
    bool wasCovered;

    public BankEventsWindow(GameUi ui, BundleVisualUtils bundles, ClientActivities activities)
    {
        (this.ui, this.bundles) = (ui, bundles);
        bundlesPage = new BundlesPage(ui, new BankFrame(head, backdrop), bundles, activities, isEvent: true);
        bundlesPage.Bought += () => spine.Greet("nod");
    }

    public override GoToPath GetGoToPath() => new GoToPath().For([BundlesQuest], prepare: quest =>
    {
        var page = quest.quest_string_value!;
        Life.Start(() => bundles.OpenBankEventWindowPages([page], spineName: SellerOn(page)));
    });

    protected override Node Layout() => new FullScreen
    {
        backdrop,
        spine.At(-70, 130, 700, 1050),
        bundlesPage,
        new Picture("bank-counter") { PreserveAspect = false }.FillBottom(160, bottom: -90),
        head,
        BankCounters.Of(ui),
    };

    protected override void PrepareForShow()
    {
        wasCovered = false;
        spine.Show(Data.SpineName, Showing);
        bundlesPage.Init(Data.FirstPage, Data.ActivityNameToShowFirst);
        this.CountDown(ui, bundlesPage.End, _ => { });
    }

    string SellerOn(string page) =>
        ui.Player.Table<MicrotransactionEventsConfigProvider>().transEvents.Values.FirstOrDefault(row => row.bundle_group_pages.Contains(page))?.bundle_spine_name
        ?? ui.Player.Table<GameEventConfigProvider>().events.Values.First(row => row.bundle_group_pages.Contains(page)).spine_name;

    protected override void OnUnfocus() => wasCovered = true;

    protected override void OnFocus()
    {
        if (wasCovered) bundlesPage.Refresh();
    }
}
