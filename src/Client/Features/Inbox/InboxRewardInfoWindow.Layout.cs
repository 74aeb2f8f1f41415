namespace Velmorin.Client.Features;

partial class InboxRewardInfoWindow
{
    static readonly ButtonSize footButton = ButtonSize.Normal with { MinWidth = 380 };

    readonly Label title = new Label(Texts.Title(60, Colors.DeepSea)).Shrinking();
    readonly Label date = new(Texts.Muted);
    readonly Picture postmark = new("login-postmark");
    readonly Label description = new(Texts.Body with { Size = 28, LineHeight = 38 });
    readonly RewardList rewards = new(ui, RewardCard.Normal, 40) { Padding = new(24, 26, 24, 24), Spread = Spread.Center };
    readonly UIButton claimButton = Buttons.Main("#button_claim", footButton).AnswersEnter();
    readonly UIButton deleteButton = Buttons.Quiet("#inbox_delete", footButton);
    readonly UIButton closeButton = Buttons.Close();
    [Unnamed] readonly Picture paper = new("letter-paper") { TakesPointer = true };

    protected override Node Layout()
    {
        var gifts = new ScrollView { Vertical = false, Horizontal = true, CentersWhatFits = true };
        gifts.Add(rewards);
        paper.Add(
            new Picture("login-stamp-1") { Rotation = -4 }.At(812, 74, 140, 150),
            postmark.At(750, 96, 150, 130),
            new Column { title, date }.At(84, 76, 660),
            new ScrollList(new Column { Padding = new(12, 0) }) { description }.At(84, 232, 896, 172),
            new Shape(Shapes.SandCard) { gifts.Fill() }.At(84, 412, 872, 220),
            claimButton.AtTop(650),
            deleteButton.AtTop(650),
            new Picture("wax-seal").At(-44, 616, 200, 210),
            closeButton);
        return new FullScreen(veil: Colors.Veil) { paper.AtCenter(0, 0, 1040, 800) };
    }
}
