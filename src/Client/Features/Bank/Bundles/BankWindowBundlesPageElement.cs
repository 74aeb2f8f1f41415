namespace Velmorin.Client.Features;

/// <summary>One place on the shelf of bundles. It holds the card that suits the bundle's kind and the number of its rewards.</summary>
public sealed class BankWindowBundlesPageElement : Node
{
    readonly GameUi ui;
    readonly BundleVisualUtils bundles;
    readonly int place;
    readonly bool showsContents;
    readonly Dictionary<BankWindowBundleView.Kind, BankWindowBundleView> views = [];
    [Unnamed] readonly Node holder = new Node().Fill();

    /// <param name="place">From 0.</param>
    /// <param name="showsContents">In place of a packing.</param>
    public BankWindowBundlesPageElement(GameUi ui, BundleVisualUtils bundles, Vector2 size, int place, bool showsContents)
    {
        (this.ui, this.bundles, this.place, this.showsContents, Width, Height) = (ui, bundles, place, showsContents, size.X, size.Y);
        Add(holder);
    }

    public static BankWindowBundleView.Kind KindOf(BundleConfigData bundle) => (bundle.IsRecharge, bundle.rewards.WithoutVip().Count) switch
    {
        (false, <= 4) => new(Rows: 1, HasBar: false),
        (false, <= 7) => new(Rows: 2, HasBar: false),
        (false, _) => new(Rows: 3, HasBar: false),
        (true, <= 12) => new(Rows: 2, HasBar: true),
        (true, _) => new(Rows: 3, HasBar: true),
    };

    /// <param name="onBuyLot">After a purchase has changed the profile.</param>
    public void Init(BankWindowBundleView.ShowData offer, Action onBuyLot)
    {
        Subject = offer.BundleWrapper;
        var kind = KindOf(offer.BundleWrapper.ConfigData);
        if (!views.ContainsKey(kind)) holder.Add(views[kind] = new BankWindowBundleView(ui, bundles, kind, Size, place, showsContents).Fill());
        foreach (var (own, view) in views) view.Active = own == kind;
        views[kind].Init(offer, onBuyLot);
    }

    public void Rise() => holder.Arrive(new(0, -60), place * Wares.Interval);
}
