namespace Velmorin.Client.Features;

/// <summary>Everything that the fountain can give, in three bands from rare to common.</summary>
public sealed class SummonFountainOfWishesChancesPopup(GameUi ui) : UIWindowBase
{
    /// <summary>The highest chances of the two rare bands, in hundredths of a percent.</summary>
    const int TopTier = 20, MiddleTier = 500;

    const float BandHeight = 212;

    readonly FountainGauge gauge = new(ui.Player);
    readonly Label summonWindowChancesTips = new Label(Texts.Body).Shrinking();
    readonly RewardsContainer topRewardsVisual = new(Lights.Gold, BandHeight), midRewardsVisual = new(Tone.Violet, BandHeight), lowRewardsVisual = new(null, BandHeight);

    protected override Node Layout() => new Dialog("#label_chances", width: 1340, icon: "game-die", gap: 14)
    {
        gauge.OnBand(summonWindowChancesTips),
        topRewardsVisual,
        midRewardsVisual,
        lowRewardsVisual,
    };

    protected override void PrepareForShow()
    {
        var gacha = ui.Player.FountainGacha();
        gauge.Refresh();
        summonWindowChancesTips.Text = ui.Text("#summon_window_chances_tips", gacha.guaranteed_reward_price.Digits())
            .Replace("%price%", gacha.price_resource_type).Replace("%guaranteed%", Localization.GetTranslation("#" + gacha.guaranteed_reward));
        Show(topRewardsVisual, line => line.chance <= TopTier);
        Show(midRewardsVisual, line => line.chance is > TopTier and <= MiddleTier);
        Show(lowRewardsVisual, line => line.chance > MiddleTier);

        void Show(RewardsContainer band, Predicate<GachaRewardConfigData> isInBand) => band.Show(gacha.rewards.FindAll(isInBand),
            onDark => new FountainRewardWithChances(ui, onDark), (slot, line) => slot.Init(ui.Player.AsReceived(line.rewards[0]), line.chance));
    }
}
