namespace Velmorin.Client.Features;

/// <summary>One offer on show, beside the choice of how many.</summary>
public sealed class ShopSliderWindowElement(GameUi ui, Action onBought) : OfferView(ui)
{
    readonly ItemShowcase item = new(ui);
    readonly AmountPicker amount = new(hasMinAndMax: false);
    ActivityShopWrapper offer = null!;

    /// <summary>A slider at its start buys one.</summary>
    ulong Count => Math.Max(1, amount.Value);

    public void Init(ActivityShopWrapper shown)
    {
        offer = shown;
        if (SingleReward(offer) is { } reward)
        {
            item.Init(reward, reward.Kind == RewardType.Resource && Ui.Player.Count(reward.RewardId) > 0 ? Ui.OwnedText(reward.RewardId) : "");
        }
        var most = (ulong)offer.MaxCount;
        amount.Init(most, start: 0, outOf: offer.ConfigData.limit == ActivitiesShopConfigData.NoLimit ? null : most);
        amount.Active = !offer.IsSoldOut;
        ShowOffer(offer);
    }

    protected override Node Layout()
    {
        (Height, Padding) = (310, 10);
        this.On(Shapes.Card);
        return new Row(26)
        {
            item.Growing(),
            new Column(24) { amount, buyButton, soldOutElement.Centered() }.Spreading(Spread.Center).Padded(new(0, 0, 16, 0)).Sized(550, 290),
        };
    }

    protected override void OnCreated()
    {
        amount.Changed += _ => ShowOffer(offer, Count);
        buyButton.SetOnClickAction(() =>
        {
            if (Buy(offer, Count)) onBought();
        });
    }
}
