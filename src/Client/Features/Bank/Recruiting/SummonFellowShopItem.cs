namespace Velmorin.Client.Features;

/// <summary>Somebody's card over the button that invites them.</summary>
public sealed class SummonFellowShopItem : Node
{
    const double FirstDelay = 0.1;

    readonly GameUi ui;
    readonly OfferedPersonCard card;
    readonly UIButton buyButton = Buttons.Price(size: Wares.WideButton);
    [Unnamed] readonly Node animationContainer;

    public SummonFellowShopItem(GameUi ui)
    {
        (this.ui, Width, Height, card) = (ui, 340, 704, new OfferedPersonCard(ui, 340, 580));
        Add(animationContainer = new Node { card.AtTop(0), buyButton.AtBottom(8, 312, 84) }.Fill());
    }

    public void InitOffer(SummonConfigData row, Action onBoughtItem)
    {
        var (profile, rules) = (ui.Player.Profile, ui.Player.Rules);
        card.Init(row.Reward);
        if (SummonCommandProcessor.IsOwned(profile, row, rules)) Refuse("#owned_str_clear", () => "#already_have_recruit_flytext");
        else if (!SummonCommandProcessor.IsUnlocked(profile, row, rules)) Refuse("#recruit_button_locked", () => ui.WhyLocked(row.Unlock));
        else
        {
            var price = SummonCommandProcessor.GetPrice(profile, row, Guid.Empty, rules);
            buyButton.LooksReady = true;
            buyButton.ShowPrice(ui, row.PriceResourceType, price);
            buyButton.SetOnClickAction(() => BuyFellow(row, price, onBoughtItem));
        }
    }

    /// <summary>For somebody who is invited in their own window: the button leads there.</summary>
    public void InitPortrait(SummonConfigData row)
    {
        card.Init(row.Reward);
        card.Offer = row;
        buyButton.SetVisualState(UIButton.ButtonVisualState.Brown);
        buyButton.InitCenteredText(card.NameKey);
        buyButton.SetOnClickAction(card.OpenInfo);
    }

    public void Animate(int order) => animationContainer.Arrive(new(0, 200), FirstDelay + order * Wares.Interval);

    void Refuse(string words, Func<string> reason)
    {
        buyButton.LooksReady = false;
        buyButton.InitCenteredText(words);
        buyButton.SetOnClickAction(() => ui.Refuse(reason()));
    }

    void BuyFellow(SummonConfigData row, ulong price, Action onBoughtItem)
    {
        if (!ui.Buy(row.PriceResourceType, price, new SummonCommand { Id = row.Id })) return;
        this.PlaySound("applause");
        onBoughtItem();
        ui.ShowGains([row.Reward]);
    }
}
