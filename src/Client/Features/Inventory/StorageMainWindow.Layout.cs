namespace Velmorin.Client.Features;

partial class StorageMainWindow
{
    const float ShelfHeight = 234, CardGap = 32, FirstPlank = 196;
    const int PlanksInView = 5;

    readonly TopTab itemsTab = Tabs.Top((int)TypePage.Items, "package", "#storage_tab_items");
    readonly TopTab eventsTab = Tabs.Top((int)TypePage.Events, "admission-tickets", "#label_events");
    readonly TopTab fragmentsTab = Tabs.Top((int)TypePage.Fragments, "puzzle-piece", "#storage_tab_fragments");
    readonly TopTab combineTab = Tabs.Top((int)TypePage.Combine, "hammer-and-wrench", "#label_combine");
    readonly ScrollList resourcesContainer = new(new Grid(RewardCard.Normal, ShelfHeight - CardGap, CardGap, columns: 6) { Padding = new(26, 30, 12, 10) }, onPanel: false)
    {
        RowsKeepPlace = true,
    };
    [Unnamed] readonly Node planks = new();
    readonly EmptyNote emptyShelf = new(onPicture: true);
    readonly UseStorageResource useStorageResource = new(ui, flyText);
    readonly InfoStorageItem infoStorageItem = new(ui);
    readonly CombineStorageResource combineStorageResource = new(ui);
    readonly SelectStorageItem selectStorageItem = new(ui);
    readonly SelectGiveStoragePower selectGiveStoragePower = new(ui);
    readonly MainChangeController mainChangeController = new(ui, MainChangeController.MainType.storage);
    TabGroup tabs = null!;

    StorageBasePage[] Pages => [useStorageResource, infoStorageItem, combineStorageResource, selectStorageItem, selectGiveStoragePower];

    protected override Node Layout()
    {
        tabs = new(itemsTab, eventsTab, fragmentsTab, combineTab);
        foreach (var button in tabs.Tabs) button.Growing();
        // A few planks do for any number of shelves: they go round as the list scrolls.
        for (var i = -1; i < PlanksInView - 1; i++) planks.Add(new Picture("shelf-plank").At(0, FirstPlank + i * ShelfHeight, 1112, 64));
        resourcesContainer.View.Scrolled += () => planks.Position = new(0, resourcesContainer.View.Offset.Y % ShelfHeight);
        return new FullScreen("storage-room")
        {
            Tabs.Above(tabs).At(82, 60, 1090),
            new Picture("storage-cabinet").At(40, 136, 1180, 850),
            new Node { planks.Fill(), emptyShelf.AtTop(290) }.At(70, 166, 1112, 800).Clipped(),
            resourcesContainer.At(94, 166, 1076, 796),
            Pages,
            mainChangeController,
        };
    }
}
