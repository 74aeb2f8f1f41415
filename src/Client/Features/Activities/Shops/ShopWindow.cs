namespace Velmorin.Client.Features;

/// <summary>A stall with the offers of one shop on its shelves, for as long as the shop's activity runs.</summary>
public sealed partial class ShopWindow(GameUi ui, ActivitiesShopsModule shops, Activities activities, ClientActivities clientActivities)
    : UIWindowBase<ShopWindow.ShowData>
{
    /// <param name="ShopToShow">The visual group that it opens with.</param>
    /// <param name="ShopsToShow">Those that the player can change between.</param>
    public sealed record ShowData(string ShopToShow, IReadOnlyList<string>? ShopsToShow = null, GoToData? GoToData = null) : IShows<ShopWindow>;

    /// <summary>A button that leads to where the shop's money is earned.</summary>
    public sealed record GoToData(string GoToLocalizationKey, Action GoToAction);

    string selected = "";
    Lifetime page = Lifetime.Over;

    IEnumerable<ShopWindowScrollElement> Elements => shelves.Tree().OfType<ShopWindowScrollElement>().Where(element => element.Active);

    protected override void OnCreated() => goToButton.SetOnClickAction(() => Data.GoToData?.GoToAction());

    protected override void PrepareForShow()
    {
        // Its day may have ended since the last check: it would close at once, and never show the new goods.
        clientActivities.CheckActivities();
        goToButton.Active = Data.GoToData is not null;
        goToButton.InitCenteredText(Data.GoToData?.GoToLocalizationKey ?? "");
        Select(Data.ShopToShow);
    }

    protected override void OnShowStart() => this.PlaySound("door_bell");

    /// <summary>Money may have come from the windows above.</summary>
    protected override void OnFocus() => ShowOffers();

    void Select(string visualGroup)
    {
        selected = visualGroup;
        page.End();
        page = Showing.Nested();
        var offers = ShowOffers();
        if ((offers.Find(offer => offer.ConfigData.IsFree) ?? offers.FirstOrDefault()) is not { ConfigData: var reference })
        {
            this.CloseEmpty($"The shop {selected} has no offers");
            return;
        }
        var stalls = Data.ShopsToShow is { Count: > 0 } all ? all : [selected];
        signs.Show(stalls, () => new ShopSign(), (sign, shop) => sign.Init(shop, shop == selected, isAlone: stalls.Count == 1, Select));
        currency.Resource = reference.price_id == ResourcesUtils.Free ? ResourcesUtils.Gems : reference.price_id;
        timer.Active = this.CountDownSale(ui, activities, reference, text => timer.Text = text, page);
        shelves.View.Offset = Vector2.Zero;
        foreach (var (order, element) in Elements.Index()) element.Appear(order);
    }

    List<ActivityShopWrapper> ShowOffers()
    {
        var offers = shops.GetShops(visualGroup: selected);
        var scrolls = offers.Count > 2 * ShopWindowScrollShelf.Places;
        shelves.Show(offers.Chunk(ShopWindowScrollShelf.Places).Index(), () => new ShopWindowScrollShelf(ui, onBought: () => ShowOffers()),
            (shelf, row) => shelf.Init(row.Item, row.Index, scrolls));
        return offers;
    }
}
