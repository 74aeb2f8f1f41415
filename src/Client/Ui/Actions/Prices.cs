namespace Velmorin.Client.Ui;

/// <summary>Prices on controls, with the icon of the resource and what the player has of it.</summary>
public static class Prices
{
    /// <summary>"84/70" beside the button's verb.</summary>
    public static void ShowCost(this UIButton button, GameUi ui, string resourceId, ulong price, string? verb = null) =>
        button.InitWithPrice(ui.Player.Count(resourceId), price, ui.IconOf(resourceId), verb);

    /// <summary>The price alone, red when it can't be paid.</summary>
    public static void ShowPrice(this UIButton button, GameUi ui, string resourceId, ulong price) =>
        button.InitCenteredPrice(ui.Player.Count(resourceId), price, ui.IconOf(resourceId));

    public static void ShowCost(this PriceTag tag, GameUi ui, string resourceId, ulong price) => tag.Init(ui.Player.Count(resourceId), price, ui.IconOf(resourceId));
}
