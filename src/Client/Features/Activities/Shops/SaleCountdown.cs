namespace Velmorin.Client.Features;

static class SaleCountdown
{
    /// <summary>Counts down to the end of the activity that sells the offer, and closes the window then. False when it has no end.</summary>
    public static bool CountDownSale(this UIWindowBase window, GameUi ui, Activities activities, ActivitiesShopConfigData offer, Action<string> show,
        Lifetime during)
    {
        var end = activities.GetActivityFinishTime(offer.activity_name, offer.activity_group);
        if (end == DateTime.MinValue || end.Year == DateTime.MaxValue.Year) return false;
        window.CountDown(ui, end, left => show(ui.Localization.GetTranslation("#refresh_in", ui.TimeText(left))), during);
        return true;
    }
}
