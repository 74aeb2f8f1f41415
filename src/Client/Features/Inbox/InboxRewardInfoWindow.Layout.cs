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
    readonly ScrollList words = new(new Column { Padding = new(12, 0) });
    [Unnamed] readonly LetterPaper paper = new();
    [Unnamed] readonly Column letter = new(16) { Spread = Spread.Between };
    [Unnamed] readonly Shape tray = new(Shapes.SandCard) { Height = 220 };

    protected override Node Layout()
    {
        var gifts = new ScrollView { Vertical = false, Horizontal = true, CentersWhatFits = true };
        gifts.Add(rewards);
        words.Add(description);
        tray.Add(gifts.Fill());
        // The stamp stands beside the title.
        var head = new Column { title, date }.Padded(new(0, 0, 220, 0));
        head.MinHeight = 140;
        letter.Add(head, words, tray, new Stack { claimButton.Centered(), deleteButton.Centered() });
        paper.Add(
            letter.At(84, 76, 872),
            new Picture("login-stamp-1") { Rotation = -4 }.At(812, 74, 140, 150),
            postmark.At(750, 96, 150, 130),
            new Picture("wax-seal").AtBottomLeft(-44, -26, 200, 210),
            closeButton);
        return new FullScreen(veil: Colors.Veil) { paper.AtCenter() };
    }
}
