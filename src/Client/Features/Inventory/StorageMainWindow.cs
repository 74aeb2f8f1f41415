namespace Velmorin.Client.Features;

/// <summary>What the player owns, on four tabs. Beside the shelves stands the page that fits the chosen item.</summary>
public sealed partial class StorageMainWindow(GameUi ui, StorageStock stock, FlyText flyText, SoundManager sound) : UIWindowBase
{
    public enum TypePage { Items, Events, Fragments, Combine }

    TypePage tab;
    ResourceElement? selected;

    /// <summary>Its id; null opens the tab's first item.</summary>
    string? chosen;

    IEnumerable<ResourceElement> Elements => resourcesContainer.Rows.Children.OfType<ResourceElement>().Where(element => element.Active);

    protected override void OnCreated()
    {
        tabs.Init(ChangeTab);
        useStorageResource.Used += FillShelves;
        useStorageResource.NeedsReceiver += (item, count) => ShowPage(selectGiveStoragePower).InitFellowsGive(item, count);
    }

    protected override void PrepareForShow()
    {
        foreach (var button in tabs.Tabs) button.ToggleActive(button.TabType == (int)tab, instant: true);
        resourcesContainer.View.Offset = Vector2.Zero;
        chosen = null;
    }

    protected override void OnFocus()
    {
        Life.Start(() => sound.PlayMusic("bgm_main"));
        FillShelves();
    }

    protected override void OnHide() => HidePages();

    void ChangeTab(int type)
    {
        (tab, chosen) = ((TypePage)type, null);
        resourcesContainer.View.Offset = Vector2.Zero;
        FillShelves();
    }

    /// <summary>
    /// The chosen item stays open as long as there is one of it. Afterwards none is: the next press on "Use" would spend another.
    /// </summary>
    void FillShelves()
    {
        HidePages();
        var items = stock.On(tab);
        resourcesContainer.Show(items, () => new ResourceElement(ui), (element, item) => element.InitResource(item, stock.HasDot(tab, item), Open));
        emptyShelf.Active = items.Count == 0;
        combineTab.ToggleBadge(stock.HasPartsToCombine);
        fragmentsTab.ToggleBadge(stock.HasFragmentsToCombine);
        if (Elements.FirstOrDefault(element => chosen is null || element.ResourceId == chosen) is { } found) Open(found);
        else Select(null);
    }

    void Open(ResourceElement element)
    {
        Select(element);
        var item = element.Item;
        chosen = item.id;
        if (tab == TypePage.Combine) ShowPage(combineStorageResource).InitCombine(item, stock.SourceOf(item.id));
        else if (tab == TypePage.Fragments && stock.CanBeCombined(item.id)) ShowPage(combineStorageResource).InitFragment(item);
        else if (tab != TypePage.Fragments && item.Use is ChoiceBox) ShowPage(selectStorageItem).InitSelect(item);
        else if (tab != TypePage.Fragments && UseStorageResource.CanUse(item)) ShowPage(useStorageResource).InitUseItem(item);
        else ShowPage(infoStorageItem).InitInfoPage(item);
    }

    void Select(ResourceElement? element)
    {
        selected?.IsSelected = false;
        selected = element;
        selected?.IsSelected = true;
    }

    T ShowPage<T>(T page) where T : StorageBasePage
    {
        foreach (var other in Pages.Where(other => other != page)) other.HidePage();
        page.ShowPage();
        return page;
    }

    void HidePages()
    {
        foreach (var page in Pages) page.HidePage();
    }
}
