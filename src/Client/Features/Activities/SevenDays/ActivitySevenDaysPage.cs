namespace Velmorin.Client.Features;

/// <summary>One day of the first week: its quests on one tab, its small shop on the other.</summary>
public sealed class ActivitySevenDaysPage : Column
{
    const int QuestsTab = 0, ShopTab = 1;

    readonly GameUi ui;
    readonly PillTab questButton = Tabs.InPanel(QuestsTab, "");
    readonly PillTab shopButton = Tabs.InPanel(ShopTab, "");
    readonly QuestList questsContainer;
    readonly ScrollView shopsContainer = new() { Horizontal = true, Vertical = false, CentersWhatFits = true };
    readonly Row shopElements = new Row(20).Padded(new(0, 12, 0, 8));
    readonly TabGroup tabs;

    /// <summary>The days whose shop the player has looked at since the game began.</summary>
    readonly HashSet<int> seenShops = [];
    List<ActivityShopWrapper> offers = [];
    int day;

    public ActivitySevenDaysPage(GameUi ui) : base(8)
    {
        (this.ui, questsContainer, tabs) = (ui, new QuestList(ui), new TabGroup(questButton, shopButton));
        shopsContainer.Add(shopElements);
        Add(Tabs.Trough(tabs).Centered(), new Node { questsContainer.Fill(), shopsContainer.Fill() }.Growing());
        tabs.Init(SwapPage);
        questsContainer.Claimed += ShowDots;
    }

    /// <summary>What has a dot may be different now.</summary>
    public event Action? Changed;

    public void NameTabs(string quests, string shop) => (questButton.Text, shopButton.Text) = (quests, shop);

    public void Init(int number, IEnumerable<QuestDataWrapper> quests, List<ActivityShopWrapper> dayOffers)
    {
        (day, offers) = (number, dayOffers);
        questsContainer.Show(quests);
        tabs.Select(QuestsTab, instant: true);
    }

    /// <summary>The same day as it is now.</summary>
    public void Refresh()
    {
        if (tabs.Selected == QuestsTab) questsContainer.Refresh();
        else shopElements.Show(offers, () => new SevenDayShopView(ui, onBought: Refresh), (view, offer) => view.Init(offer));
        ShowDots();
    }

    public bool HasUnseenOffers(int ofDay, List<ActivityShopWrapper> dayOffers) => !seenShops.Contains(ofDay) && dayOffers.Exists(offer => !offer.IsSoldOut);

    void SwapPage(int tab)
    {
        (questsContainer.Active, shopsContainer.Active) = (tab == QuestsTab, tab == ShopTab);
        if (tab == ShopTab)
        {
            seenShops.Add(day);
            // Not after each purchase: what costs something would slide under the pointer.
            offers = [.. offers.OrderBy(offer => offer.IsSoldOut)];
        }
        Refresh();
    }

    void ShowDots()
    {
        questButton.ToggleBadge(questsContainer.HasReady);
        shopButton.ToggleBadge(HasUnseenOffers(day, offers));
        Changed?.Invoke();
    }
}
