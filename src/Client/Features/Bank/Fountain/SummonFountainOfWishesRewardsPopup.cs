namespace Velmorin.Client.Features;

/// <summary>The gift for a full basin.</summary>
public sealed class SummonFountainOfWishesRewardsPopup(GameUi ui) : UIWindowBase
{
    readonly FountainGauge gauge = new(ui.Player);
    readonly Label guaranteedRewardDescr = new Label(Texts.Body).Shrinking();
    readonly RewardVisual rewardVisual = new(ui, RewardCard.Large);
    readonly Label rewardsText = new(Texts.DialogText);
    readonly UIButton applyGuaranteedRewardButton = Buttons.Main("#button_claim", ButtonSize.Wide).AnswersEnter();

    GachaConfigData Gacha => ui.Player.FountainGacha();

    RewardBase Gift => new(RewardType.Resource, Gacha.guaranteed_reward, GachaUtils.GetGuaranteedAmount(ui.Player.Profile, Gacha, 1, ui.Player.Rules));

    protected override Node Layout() => new Dialog("#summon_fountain_of_wishes_window_title", width: 760)
    {
        gauge.OnBand(guaranteedRewardDescr),
        new Showcase(Tone.Violet) { rewardVisual }.Sized(684, 320),
        rewardsText,
        applyGuaranteedRewardButton.Centered(),
    };

    protected override void OnCreated() => applyGuaranteedRewardButton.SetOnClickAction(ApplyGuaranteedReward);

    protected override void PrepareForShow()
    {
        gauge.Refresh();
        guaranteedRewardDescr.Text = Localization.ApplyEndings(ui.Text("#summon_window_guaranteed_reward_descr", Gacha.guaranteed_reward_price.Digits()));
        rewardVisual.Init(Gift);
        applyGuaranteedRewardButton.Active = gauge.Ready > 0;
        rewardsText.Text = gauge.Ready > 0 ? ui.Text("#summon_window_guaranteed_has_rewards", gauge.Ready.Digits()) : "#summon_window_guaranteed_no_rewards";
    }

    void ApplyGuaranteedReward()
    {
        if (IsAtRest && gauge.Ready > 0 && ui.Claim(new GachaApplyGuaranteedRewardCommand { Id = Gacha.id }, [Gift])) HideWindow();
    }
}
