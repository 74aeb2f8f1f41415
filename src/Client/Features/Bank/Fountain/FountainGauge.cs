namespace Velmorin.Client.Features;

/// <summary>The chest that every wish fills a little, and its bar. Whoever holds it places the two.</summary>
public sealed class FountainGauge(Player player)
{
    public Picture Chest { get; } = new();

    public UISlider Bar { get; } = new(Colors.Stamina, 38);

    /// <summary>How many gifts can be taken.</summary>
    public ulong Ready => GachaUtils.GetGuaranteedRewardsReady(player.Profile, player.FountainGacha(), player.Rules);

    public void Refresh()
    {
        var gacha = player.FountainGacha();
        var (have, need) = (player.Count(gacha.PriceGuaranteedResourceId), gacha.guaranteed_reward_price);
        Chest.Address = Ready > 0 ? "quest-chest-4-ready" : "quest-chest-4-closed";
        Bar.SlideTo(have, need, $"{have.Digits()}/{need.Digits()}");
    }

    /// <summary>Both on a sea-green band, with a line over the bar.</summary>
    public Row OnBand(Label words) => new Row(24) { Chest.Sized(110, 110), new Column(10) { words, Bar }.Growing() }.Padded(new(24, 6, 32, 8)).On(Shapes.SeaCard);
}
