namespace Velmorin.Client.Features;

/// <summary>The bank's counter. Whoever opens it says which pages it has: see <see cref="BundleVisualUtils"/>.</summary>
public sealed partial class BankWindow(GameUi ui, BundleVisualUtils bundles, ActivitiesShopsModule shops, MainPasses passes,
    ClientActivities activities) : UIWindowBase<BankWindow.ShowData>
{
    public enum VisualType { GemsPage, MonthlyCard, BattlePass, Bundles }

    /// <param name="PageSpecification">The name of a page of bundles.</param>
    public sealed record PageVisualData(VisualType PageType, string PageSpecification = "")
    {
        /// <summary>In the key of its button, and in the address of its icon.</summary>
        public string Name => PageSpecification.Length > 0 ? $"{PageType}_{PageSpecification}" : PageType.ToString();
    }

    /// <param name="ActivityNameToShowFirst">Pages of bundles list only the groups of this activity.</param>
    public sealed record ShowData(PageVisualData FirstPage, List<PageVisualData> PagesToShow, string? ActivityNameToShowFirst = null) : IShows<BankWindow>;

    PageVisualData selected = null!;
    BankPage? page;
    bool wasCovered;

    public override IReadOnlyDictionary<string, WindowGoToData> GetGoToPath() => new Dictionary<string, WindowGoToData>
    {
        ["main_window_battle_pass_only_go_to"] = new(quest => battlePassPage?.FindTab(quest.quest_string_value)),
    };

    protected override void PrepareForShow()
    {
        wasCovered = false;
        bundles.Purchases.CheckLatePayments();
        Select(Data.FirstPage);
    }

    protected override void OnShowStart() => this.PlaySound("coin");

    protected override void OnUnfocus() => wasCovered = true;

    protected override void OnFocus()
    {
        if (!wasCovered) return;
        if (selected.PageType == VisualType.BattlePass) passes.ClaimFinishedQuests();
        page?.Refresh();
    }

    void Select(PageVisualData chosen)
    {
        selected = chosen;
        page?.Active = false;
        // A page is made when it is first asked for: the pass alone has a hundred cards.
        page = chosen.PageType switch
        {
            VisualType.GemsPage => (bankGemsPage ??= Hosted(new BankGemsPage(ui, Frame, shops, bundles.Purchases))).Init(),
            VisualType.MonthlyCard => (monthlyCardPage ??= Hosted(new MonthlyCardPage(ui, Frame, bundles.Purchases))).Init(),
            VisualType.BattlePass => (battlePassPage ??= Hosted(new BattlePassPage(ui, Frame, passes))).Init(),
            _ => (bundlesPage ??= Hosted(new BundlesPage(ui, Frame, bundles, activities))).Init(chosen.PageSpecification, Data.ActivityNameToShowFirst),
        };
        page.Active = true;
        changePageButtons.Show(Data.PagesToShow, NewPageButton, (button, shown) => button.Init("#bank_window_page_button_" + shown.Name,
            $"i_page_icon_{shown.Name}_selected", shown == selected, () => Select(shown)));
        RefreshDots();
    }

    BankChangePageButton NewPageButton()
    {
        var index = changePageButtons.Children.Count;
        return new BankChangePageButton().ShowsDot(() => index < Data.PagesToShow.Count && BadgeIsActive(Data.PagesToShow[index]));
    }

    bool BadgeIsActive(PageVisualData shown)
    {
        var filter = new BundleFilter(nameof(BankWindow), shown.PageSpecification);
        return shown.PageType switch
        {
            VisualType.MonthlyCard => MonthlyCardCommandProcessor.HasAnyCardToClaim(ui.Player.Profile, ui.Player.Now),
            VisualType.BattlePass => passes.HasAnythingToClaim,
            VisualType.Bundles => bundles.Module.HasAnyFreeBundle(filter) || bundles.Module.HasAnyNotSeenBundle(filter),
            _ => false,
        };
    }
}
