namespace Velmorin.Client.Ui;

partial class RewardsWindow
{
    readonly TitleRibbon ribbon = new("#label_rewards");
    readonly Grid cards = new(RewardCard.Large, 217, 44, columns: 5) { Width = 1144, Centered = true, Padding = new(24, 20, 24, 36) };
    [Unnamed] readonly ScrollView viewport = new() { CentersWhatFits = true };
    readonly UIButton closeButton = new UIButton().HidesWindow().AnswersEnter();

    protected override Node Layout()
    {
        viewport.Add(cards);
        closeButton.Add(new Label(Texts.DialogText.OverPicture(), "#tutorial_tap_to_continue").Fill());
        return new FullScreen(veil: Colors.RewardVeil)
        {
            new RewardRays(),
            new Confetti().At(40, 0, 420, 360),
            new Confetti().AtTopRight(40, 0, 420, 360),
            ribbon.AtCenter(0, 356),
            viewport.AtCenter(0, -54, 1144, 620),
            closeButton.AtBottom(84, 700, 72),
        };
    }
}
