/*
 * Draws one gem pack with its price and sells it for real money. The constructor builds picture,
 * texts and button once, from the lot's place in the row; Init then fills them from an offer, and
 * must run before the button can buy anything. A click leads to BuyGems, which ends in the
 * onBoughtLot callback so that the owner can refresh its lots.
 */
namespace Velmorin.Client.Features;

/// <summary>One pack of gems under its arch. The further along the counter, the higher it is.</summary>
public sealed class BankGemsLot : Node
{
    /// <summary>
    /// Height of the tallest arch, 604 + 5 * 22 = 714; the page sizes its shelf by it.
    /// </summary>
    public const float Highest = Lowest + (Sizes - 1) * Step;

    const int Sizes = 6;
    const float ArchWidth = 290, Lowest = 604, Step = 22, Foot = 262;

    static readonly ShapeStyle ribbon = new(new Ribbon(14), Shapes.Main.Fill) { Edge = new(Shapes.Main.Edge, 4) };

    readonly GameUi ui;
    readonly PurchaseProceedHelper purchases;
    readonly int place;
    [Unnamed] readonly Node arch;
    readonly Label gemsCountText = new(Texts.Title(54, Colors.Ink));
    readonly Label gemsCountBonsText = new Label(Texts.OnButton(Colors.White, Shapes.Main.Edge, 23)).Shrinking();
    readonly Label vipCountText = new Label(Texts.Small.InMiddle() with { Font = Texts.ExtraBold, LineHeight = 28 }).Shrinking();
    readonly Shape firstPurchaseContainer = new(ribbon);
    readonly UIButton button = Buttons.Price(size: Wares.WideButton);

    public BankGemsLot(GameUi ui, PurchaseProceedHelper purchases, int place)
    {
        (this.ui, this.purchases, this.place) = (ui, purchases, place);
        // Places past the sixth reuse the last picture and height: place 7 gives size 5,
        // "gem-pack-6" and 714. Lights and bobbing still follow the real place.
        var size = Math.Min(place, Sizes - 1);
        (Width, Height) = (ArchWidth, Lowest + size * Step);
        var pack = new Picture($"gem-pack-{size + 1}") { DrawnWidth = 270 }.AtBottom(36, 270, 270).Bobbing(place * 0.17);
        firstPurchaseContainer.Add(gemsCountBonsText.Fill(new Padding(18, 0)));
        Add(arch = new Shape(Wares.Arch(ArchWidth))
        {
            Wares.ArchField(Lights.InTurn(place), ArchWidth - 2 * Wares.Frame, Height - Foot - Wares.Frame, pack).AtTop(Wares.Frame),
            firstPurchaseContainer.AtBottom(Foot, ArchWidth - 2 * Wares.Frame, 46),
            new Row(8) { new Picture(ui.IconOf(ResourcesUtils.Gems)).Sized(52, 52), gemsCountText }.AtBottom(184),
            vipCountText.AtBottom(120, 240, 60),
            button.AtBottom(26, 246, 84),
        }.Fill());
    }

    public void Init(ActivityShopWrapper offer, Action onBoughtLot)
    {
        var row = offer.ConfigData;
        var (usual, now) = (GemsOf(row.rewards), GemsOf(offer.Rewards));
        gemsCountText.Text = usual.Digits();
        firstPurchaseContainer.Active = now > usual;
        // Shown only when now is greater, so the unsigned subtraction can't wrap: 100 usual and
        // 200 now give +100.
        if (now > usual) gemsCountBonsText.Text = $"{ui.Localization.GetTranslation("#bank_first_time")} +{(now - usual).Digits()}";
        vipCountText.ShowText(ui.VipLine(row.rewards, "\n"));
        purchases.InitRealPurchaseButton(button, row.price_id, row.DecimalPrice);
        button.SetOnClickAction(() => BuyGems(offer, onBoughtLot));
    }

    public void Rise() => arch.Arrive(new(0, -120), place * Wares.Interval);

    /// <summary>
    /// Takes the first reward that isn't VIP as the gems. An empty list or a value that isn't a
    /// whole number counts as 0.
    /// </summary>
    static ulong GemsOf(List<RewardBase> rewards) =>
        rewards.WithoutVip() is [var gems, ..] && ulong.TryParse(gems.RewardValue, CultureInfo.InvariantCulture, out var count) ? count : 0;

    async Task BuyGems(ActivityShopWrapper offer, Action onBoughtLot)
    {
        // The rewards are read before the purchase, so the gains shown are those offered at the
        // click.
        var (row, rewards) = (offer.ConfigData, offer.Rewards);
        if (!row.IsRealMoney || offer.IsSoldOut) return;
        if (!await purchases.Purchase(row.DecimalPrice, PurchaseSku.CreateLotName(PurchaseSkuType.Shop, row.id), "#gems", offer.Purchase())) return;
        this.PlaySound("gems_gained");
        ui.ShowGains(rewards);
        onBoughtLot();
    }
}
