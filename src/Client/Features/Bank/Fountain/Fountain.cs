namespace Velmorin.Client.Features;

/// <summary>The fountain's draw, as its windows read it.</summary>
public static class Fountain
{
    public static GachaConfigData FountainGacha(this Player player) => player.Table<GachaConfigProvider>().gachas[GachaUtils.FountainOfWishes];

    /// <summary>"14/9" beside the words; the button goes when so many wishes have no price.</summary>
    public static void ShowWishCost(this UIButton button, GameUi ui, int count, string words)
    {
        var gacha = ui.Player.FountainGacha();
        button.Active = gacha.GetPrice(count) is not null;
        if (gacha.GetPrice(count) is { } price) button.ShowCost(ui, gacha.price_resource_type, price, words);
    }
}
