namespace Velmorin.Client.Features;

/// <summary>The bundles of one event, sold by somebody of that event. Open it with <see cref="BundleVisualUtils.OpenBankEventWindowPages"/>.</summary>
public sealed class BankEventsWindow : UIWindowBase<BankEventsWindow.ShowData>
{
    /// <param name="FirstPage">The name of the page of bundles.</param>
    /// <param name="SpineName">Empty for nobody.</param>
    public sealed record ShowData(string FirstPage, string? ActivityNameToShowFirst, string SpineName) : IShows<BankEventsWindow>;

    readonly GameUi ui;
    readonly ScreenHead head = new();
    readonly BundlesPage bundlesPage;
    readonly Seller spine = new();
    bool wasCovered;

    public BankEventsWindow(GameUi ui, BundleVisualUtils bundles, ClientActivities activities)
    {
        this.ui = ui;
        bundlesPage = new BundlesPage(ui, new BankFrame(head, null), bundles, activities, isEvent: true);
        bundlesPage.Bought += () => spine.Greet("nod");
    }

    protected override Node Layout() => new FullScreen(veil: Colors.Wash(0.55f))
    {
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
    }

    protected override void OnUnfocus() => wasCovered = true;

    protected override void OnFocus()
    {
        if (wasCovered) bundlesPage.Refresh();
    }
}
