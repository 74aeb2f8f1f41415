namespace Velmorin.Client.Features;

/// <summary>Everything that the fountain can give, in three bands from rare to common.</summary>
public sealed class SummonFountainOfWishesChancesPopup(GameUi ui) : UIWindowBase
{
    /// <summary>The highest chances of the two rare bands, in hundredths of a percent.</summary>
    const int TopTier = 20, MiddleTier = 500;

    readonly FountainGauge gauge = new(ui.Player);
    readonly Label summonWindowChancesTips = new Label(Texts.Body).Shrinking();
    readonly Band topRewardsVisual = new(ui, Lights.Gold), midRewardsVisual = new(ui, Tone.Violet), lowRewardsVisual = new(ui, null);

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
        topRewardsVisual.InitReward(gacha.rewards.FindAll(line => line.chance <= TopTier));
        midRewardsVisual.InitReward(gacha.rewards.FindAll(line => line.chance is > TopTier and <= MiddleTier));
        lowRewardsVisual.InitReward(gacha.rewards.FindAll(line => line.chance > MiddleTier));
    }

    /// <summary>An empty one is hidden.</summary>
    sealed class Band : Node
    {
        readonly Row slots = new Row(32).Padded(new(30, 20, 30, 0));
        readonly Func<FountainRewardWithChances> newSlot;

        /// <param name="light">Null for plain paper.</param>
        public Band(GameUi ui, Tone? light)
        {
            (Height, newSlot) = (212, () => new FountainRewardWithChances(ui, onDark: light is not null));
            Add(light is null ? new Shape(Shapes.Card).Fill() : Wares.Field(light).Fill(), Wares.Shelf(slots).Fill());
        }

        public void InitReward(List<GachaRewardConfigData> lines)
        {
            Active = lines.Count > 0;
            slots.Show(lines, newSlot, (slot, line) => slot.Init(line.rewards[0], line.chance));
        }
    }
}
