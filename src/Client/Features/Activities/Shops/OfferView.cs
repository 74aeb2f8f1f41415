namespace Velmorin.Client.Features;

/// <summary>
/// What every offer has: how many are left, the stamp when none are, and the button with its price. Derive from it, and give the
/// three their places in your <c>Layout</c>.
/// </summary>
public abstract class OfferView(GameUi ui, ButtonSize? buttonSize = null) : Stack
{
    protected readonly CountPill limitText = new();
    protected readonly Stamp soldOutElement = new() { Active = false };
    protected readonly UIButton buyButton = Buttons.Price(size: buttonSize);

    protected GameUi Ui => ui;

    /// <summary>For views that have room for one.</summary>
    protected RewardBase? SingleReward(ActivityShopWrapper offer)
    {
        var rewards = offer.ConfigData.rewards;
        if (rewards.Count != 1) LogUtil.LogError(this, $"Lots count {rewards.Count} is not equal to 1");
        return rewards.FirstOrDefault();
    }

    /// <summary>Stock and price of an offer of the shops.</summary>
    protected void ShowOffer(ActivityShopWrapper offer, ulong count = 1)
    {
        var row = offer.ConfigData;
        Subject = row;
        ShowStock(row.limit == ActivitiesShopConfigData.NoLimit ? null : offer.UnitsLeft);
        ShowPrice(row.price_id, row.IsFree ? 0 : row.IsRealMoney ? row.DecimalPrice * count : row.GetPrice(count));
    }

    /// <param name="unitsLeft">Null without a limit.</param>
    protected void ShowStock(int? unitsLeft)
    {
        limitText.Text = unitsLeft is > 0 and { } left ? ui.Text("#limit_val", left.Digits()) : "";
        if (unitsLeft < 1 && !soldOutElement.Active && ActiveInTree) soldOutElement.Drop();
        (soldOutElement.Active, buyButton.Active) = (unitsLeft < 1, !(unitsLeft < 1));
    }

    /// <summary>Nothing to pay reads "Free", in coral.</summary>
    protected void ShowPrice(string resourceId, decimal price)
    {
        buyButton.SetVisualState(price == 0 ? UIButton.ButtonVisualState.Green : UIButton.ButtonVisualState.Orange);
        if (price == 0) buyButton.InitCenteredText("#free");
        else buyButton.InitCenteredPrice(ui.Player.Count(resourceId), price, ui.IconOf(resourceId));
    }

    /// <summary>Pays from what the player has, and shows the goods. True when it was bought.</summary>
    protected bool Buy(ActivityShopWrapper offer, ulong count = 1)
    {
        var row = offer.ConfigData;
        if (offer.IsSoldOut || !ui.Buy(row.price_id, row.GetPrice(count), offer.Purchase(count))) return false;
        this.PlaySound("coin");
        ui.ShowGains(RewardBase.CombineRewards(Enumerable.Repeat(row.rewards, (int)count).SelectMany(unit => unit)));
        return true;
    }
}
