namespace Velmorin.Client.Ui;

/// <summary>Shows what the player has just got, and then introduces whoever is new. Open it with <see cref="GameUi.Claim"/> or <see cref="GameUi.ShowRewards"/>.</summary>
public sealed class RewardsWindow(GameUi ui) : UIWindowBase<List<RewardBase>>
{
    [Unnamed] readonly RewardsOnShow rewards = new(ui);
    readonly UIButton closeButton = new UIButton().HidesWindow().AnswersEnter();

    /// <summary>The rewards that get a card: equal ones added up, without the points of friendship with the bank.</summary>
    public static List<RewardBase> Listed(IEnumerable<RewardBase> rewards) => RewardBase.CombineRewards(rewards.Where(reward => reward.RewardId != ResourcesUtils.Vip));

    public override bool IsGreatMoment => true;

    protected override PointerUse Uses => PointerUse.Click;

    protected override void PointerClicked(PointerEvent e) => HideWindow();

    protected override void OnShowStart() => rewards.Show(Listed(Data));

    protected override Node Layout()
    {
        closeButton.Add(new Label(Texts.DialogText.OverPicture(), "#tutorial_tap_to_continue").Fill());
        return new FullScreen(veil: Colors.RewardVeil) { rewards, closeButton.AtBottom(84, 700, 72) };
    }
}
