namespace Velmorin.Client.Features;

/// <summary>A shop of supplies, the cheapest first: each offer has a slider for how many.</summary>
public sealed class ShopSliderWindow(GameUi ui, ActivitiesShopsModule shops, Activities activities) : UIWindowBase<ShopSliderWindow.ShowData>
{
    public sealed record ShowData(string ShopVisualGroup) : IShows<ShopSliderWindow>;

    readonly Label timer = new(Texts.Timer);
    readonly ScrollList elements = new() { Height = 680 };

    protected override Node Layout() => new Dialog("#label_shop", timer: timer, width: 1480) { elements };

    protected override void PrepareForShow()
    {
        if (ShowOffers() is not [var cheapest, ..])
        {
            this.CloseEmpty($"The shop {Data.ShopVisualGroup} has no offers");
            return;
        }
        // The pill around the label goes with it.
        timer.Parent!.Active = this.CountDownSale(ui, activities, cheapest.ConfigData, text => timer.Text = text, Showing);
        elements.View.Offset = Vector2.Zero;
    }

    List<ActivityShopWrapper> ShowOffers()
    {
        var offers = shops.GetShops(visualGroup: Data.ShopVisualGroup).OrderBy(offer => offer.ConfigData.DecimalPrice).ToList();
        elements.Show(offers, () => new ShopSliderWindowElement(ui, onBought: () => ShowOffers()), (element, offer) => element.Init(offer));
        return offers;
    }
}
