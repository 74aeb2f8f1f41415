namespace Velmorin.Client.Features;

/// <summary>One offer on a shelf: its card stands on the board, its price hangs in front.</summary>
public sealed class ShopWindowScrollElement(GameUi ui, Action onBought) : OfferView(ui, ButtonSize.Small with { MinWidth = 212, Padding = 16 })
{
    readonly RewardVisual rewardVisual = new(ui, RewardCard.Large);
    readonly TurningRays rays = new(400);
    readonly Sticker label = new();

    public void Init(ActivityShopWrapper offer)
    {
        var row = offer.ConfigData;
        rewardVisual.Active = SingleReward(offer) is not null;
        if (rewardVisual.Active) rewardVisual.Init(row.rewards[0], offer.IsSoldOut ? RewardVisual.VisualState.Fade : RewardVisual.VisualState.Normal);
        rays.Active = row.IsFree && !offer.IsSoldOut;
        var words = row.labels.Find(Ui.Localization.HasKey);
        (label.Active, label.Text) = (words is not null, words ?? "");
        ShowOffer(offer);
        buyButton.SetOnClickAction(() => Choose(offer));
    }

    public void Appear(int order) => rewardVisual.Card.Appear(order);

    protected override Node Layout()
    {
        (Width, Height) = (288, ShopWindowScrollShelf.Upper.Height);
        return new Node
        {
            new Node { rays, rewardVisual }.AtTop(64, rewardVisual.Width, rewardVisual.Height),
            limitText.AtTopRight(26, 50),
            label.AtTopRight(30, 206),
            buyButton.AtTop(307),
            soldOutElement.AtCenter(0, -144),
        }.Fill();
    }

    /// <summary>Whoever can take many is asked how many.</summary>
    void Choose(ActivityShopWrapper offer)
    {
        var row = offer.ConfigData;
        var affordable = row.IsFree || row.IsRealMoney ? ulong.MaxValue : ulong.CreateSaturating(Ui.Player.Count(row.price_id) / (double)row.DecimalPrice);
        var most = Math.Min(affordable, (ulong)offer.MaxCount);
        if (row.IsRealMoney || most < (ulong)Math.Max(1, Ui.Player.Constants.show_select_slider_window_resource_count) || row.rewards.Count == 0) Take(1);
        else Ui.Show(new SelectResourcesSliderWindow.ShowData(row.rewards[0].RewardId, most, Take, row.IsFree ? null : row.price_id, row.GetPrice(1)));

        void Take(ulong count)
        {
            if (count > 0 && Buy(offer, count)) onBought();
        }
    }
}
