/*
 * Shows the gem offers of the shop as a row of lots on a shelf. Init sets titles and backdrop,
 * fills the row through Refresh and lets the lots rise. Each lot gets Refresh as its callback, so
 * a purchase reads the offers again.
 */
namespace Velmorin.Client.Features;

/// <summary>Gems for money, from a handful to a shipload.</summary>
public sealed class BankGemsPage : BankPage
{
    const string Activity = "always", VisualGroup = "bank";

    readonly GameUi ui;
    readonly ActivitiesShopsModule shops;
    readonly PurchaseProceedHelper purchases;
    readonly Row gemsLots = new Row(20, Align.End).Padded(new(40, 20, 40, 16));

    public BankGemsPage(GameUi ui, BankFrame frame, ActivitiesShopsModule shops, PurchaseProceedHelper purchases) : base(frame)
    {
        (this.ui, this.shops, this.purchases) = (ui, shops, purchases);
        Add(Wares.Shelf(gemsLots).FillBottom(BankGemsLot.Highest + 36, bottom: 152));
    }

    public BankPage Init()
    {
        ShowTitles("#bank_window_title1_gems_page", "#bank_window_title2_gems_page");
        ShowBackdrop(BankPicture);
        Refresh();
        foreach (var lot in gemsLots.OfType<BankGemsLot>()) lot.Rise();
        return this;
    }

    /// <summary>
    /// A new lot's place is the number of children already in the row. Refresh leaves out the rise,
    /// so lots don't jump after a purchase.
    /// </summary>
    public override void Refresh() => gemsLots.Show(shops.GetShops(Activity, null, VisualGroup),
        () => new BankGemsLot(ui, purchases, gemsLots.Children.Count), (lot, offer) => lot.Init(offer, Refresh));
}
