namespace Velmorin.Client.Features;

/// <summary>How an event ended, and what it brought. The reward is the player's already.</summary>
public sealed class StageEventRewardWindow(GameUi ui) : UIWindowBase<StageEventRewardWindow.ShowData>
{
    /// <param name="overridedDescription">Stands in the place of the event's title.</param>
    public sealed record ShowData(StageRandomEventsConfigData configData, bool isWin, string? overridedDescription = null) : IShows<StageEventRewardWindow>;

    readonly Label heading = new(Texts.WindowTitle);
    readonly RewardVisual reward = new(ui, RewardCard.Large);
    readonly Confetti confetti = new();
    readonly Label titleLabel = new(Texts.Heading.InMiddle());
    readonly Label descriptionLabel = new(Texts.Muted.InMiddle());
    readonly UIButton claimButton = Buttons.Main("#button_claim").HidesWindow().AnswersEnter();

    protected override Node Layout() => new Dialog(heading: heading, width: 1160, icon: "event-bottle", closes: false)
    {
        new Node { new Picture("scene-deck") { DrawnWidth = 1084 }.AtCenter(0, 0, 1084, 610), new Glow(560), new TurningRays(620), confetti.Fill(), reward.AtCenter() }
            .Sized(1084, 380).Clipped(24),
        titleLabel,
        descriptionLabel,
        new ButtonRow { claimButton },
    };

    protected override void PrepareForShow()
    {
        var row = Data.configData;
        (heading.Text, descriptionLabel.Text, confetti.Active) = (row.TitleKey(), row.DescriptionKey(), Data.isWin);
        titleLabel.ShowText(Data.overridedDescription ?? "");
        reward.Init(row.GetReward(Data.isWin));
    }

    protected override void OnShowStart()
    {
        reward.Card.Appear(2);
        this.PlaySound(Data.isWin ? "reward_sr" : "reward_n");
    }
}
