namespace Velmorin.Client.Features;

// The price on the button of an offer.
partial class PurchaseProceedHelper
{
    /// <summary>The portal's coins that a price in dollars comes to: 499 for 4.99, and for 5.</summary>
    public static decimal GetRealPrice(decimal dollars) => decimal.Truncate(PurchaseUtils.GetQuilloraPrice(dollars));

    /// <summary>Coins for a price in money; any other with the icon of its resource.</summary>
    public void InitRealPurchaseButton(UIButton button, string priceId, decimal price)
    {
        if (ui.Player.Icon(priceId) is not { } icon) button.InitCenteredText(FormattableString.Invariant($"${price}"));
        else button.InitCenteredPrice(ui.Player.Count(priceId), priceId == ResourcesUtils.Real ? GetRealPrice(price) : price, icon);
    }

    /// <summary>Gold for a price, coral with a dot for what can be taken now, teal for a gift that is still to be earned.</summary>
    public void InitBuyBundleButton(UIButton button, BundleWrapper bundle)
    {
        var row = bundle.ConfigData;
        var isGift = row.IsFree || row.IsRecharge;
        var isReady = isGift && bundle.Verdict == BundleVerdict.Ready;
        button.SetVisualState(isReady ? UIButton.ButtonVisualState.Green : isGift ? UIButton.ButtonVisualState.Brown : UIButton.ButtonVisualState.Orange);
        button.SetBadgeState(isReady);
        if (isGift) button.InitCenteredText(row.IsFree ? "#free" : isReady ? "#claim_all" : "#recharge_button");
        else InitRealPurchaseButton(button, row.price_id, row.DecimalPrice);
    }
}
