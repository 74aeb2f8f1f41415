namespace Velmorin.Client.Features;

/// <summary>The card of one bundle: its packing, what is inside, and its price. More rows of rewards take the packing's room.</summary>
public sealed class BankWindowBundleView : Column
{
    public sealed record ShowData(BundleWrapper BundleWrapper, BundleGroupWrapper BundleGroupWrapper)
    {
        /// <summary>From 0; colours and packings come by turns, and stay with their bundle.</summary>
        public int Number => Math.Max(0, BundleGroupWrapper.Bundles.FindIndex(bundle => bundle.Id == BundleWrapper.Id));
    }

    /// <param name="Rows">Of rewards, at most.</param>
    /// <param name="HasBar">For a gift that is earned by other purchases.</param>
    public readonly record struct Kind(int Rows, bool HasBar);

    const float Side = 24;

    /// <summary>What the name, the price and all between need.</summary>
    const float RoomBesideContents = 350;

    static readonly string[] packings = ["bundle-crate", "bundle-parcel", "bundle-basket"];

    readonly GameUi ui;
    readonly BundleVisualUtils bundles;
    readonly Label nameTMP;
    readonly CountPill limitTMP = new();
    readonly Sticker label = new();
    [Unnamed] readonly Shape ground = new(Wares.Card);
    [Unnamed] readonly Node ware;
    readonly BundleHeap? heap;
    readonly BundleContents rewardsContainer;
    readonly Label vipCountText = new Label(Texts.Small.InMiddle() with { Font = Texts.ExtraBold }) { Height = 32 }.Shrinking();
    readonly UISlider? progressPriceBar;
    readonly UIButton buyBundleButton = Buttons.Price(size: Wares.WideButton);
    readonly Stamp soldOut = new() { Active = false };

    /// <param name="showsContents">In place of a packing.</param>
    public BankWindowBundleView(GameUi ui, BundleVisualUtils bundles, Kind kind, Vector2 size, int place, bool showsContents) : base(6)
    {
        var width = size.X;
        (this.ui, this.bundles, Padding) = (ui, bundles, new(Wares.Frame, Wares.Frame, Wares.Frame, 26));
        nameTMP = new Label(Texts.Title(width > 400 ? 38 : 31, Colors.Cream).InMiddle().OverPicture()).Shrinking();
        rewardsContainer = new BundleContents(ui, width - 2 * Side, kind.Rows, size.Y - RoomBesideContents);
        progressPriceBar = kind.HasBar ? new UISlider(Colors.Stamina) : null;
        heap = showsContents ? new BundleHeap(ui, width - 64) : null;
        ware = heap ?? (Node)new Picture { DrawnWidth = width };
        var field = new Node
        {
            ground.Fill(),
            ware.Fill(new Padding(16, 62, 16, 12)).Bobbing(place * 0.29),
            nameTMP.FillTop(68, top: 4, margin: 12),
            limitTMP.AtBottom(-16),
            label.AtTopRight(-14, 66),
        };
        var foot = new Column(8) { vipCountText };
        if (progressPriceBar is not null) foot.Add(new Stack { progressPriceBar.Sized(width - 2 * Side - 4, 30) }.Padded(new(0, 0, 0, 6)));
        foot.Add(new Node { buyBundleButton.Fill(), soldOut.AtCenter() }.Sized(width - 2 * Side - 4, Wares.WideButton.Height));
        this.On(Wares.Card);
        Add(field.Growing(), rewardsContainer, foot.Padded(new(Side - Wares.Frame + 2, 0)));
    }

    public void Init(ShowData offer, Action onBuyLot)
    {
        var (bundle, row) = (offer.BundleWrapper, offer.BundleWrapper.ConfigData);
        var isLeft = bundle.CanPurchase;
        var number = offer.Number;
        ground.Style = Wares.FieldStyle(Lights.InTurn(number * 2 + number / 3));
        if (ware is Picture packing) packing.Address = packings[number % packings.Length];
        nameTMP.Text = ui.OwnKeyOr("#bundle_name_" + row.id.Digits(), "#bundle_name_" + row.group);
        limitTMP.Text = isLeft && row.limit < BundleConfigData.NoLimit ? ui.Text("#limit_val", bundle.Left.Digits()) : "";
        label.Active = row.label.Count > 0;
        if (label.Active) label.Text = ui.KeyOrText(row.label[0]);
        rewardsContainer.Show(row.rewards.WithoutVip(), row.use_main_reward_view, isLeft ? RewardVisual.VisualState.Normal : RewardVisual.VisualState.Fade);
        heap?.Show(row.rewards.WithoutVip());
        vipCountText.Text = ui.VipLine(row.rewards);
        if (progressPriceBar is not null)
        {
            var (current, target) = BundlesUtils.GetProgress(ui.Player.Profile, row, ui.Player.Rules);
            progressPriceBar.Init(current, target);
            // Without points of its own, the line says what the bar counts.
            if (vipCountText.Text.Length == 0) vipCountText.Text = row.HasCondition ? "#bank_days_in_row" : ui.OwnKeyOr("#" + row.price_id, "#vip");
        }
        if (!isLeft && !soldOut.Active && ActiveInTree) soldOut.Drop();
        (buyBundleButton.Active, soldOut.Active, ware.Alpha) = (isLeft, !isLeft, isLeft ? 1 : 0.45f);
        bundles.Purchases.InitBuyBundleButton(buyBundleButton, bundle);
        buyBundleButton.SetOnClickAction(async () =>
        {
            if (!await bundles.BuyBundle(bundle, offer.BundleGroupWrapper, nameTMP.Text)) return;
            onBuyLot();
            ui.ShowGains(row.rewards);
        });
    }
}
