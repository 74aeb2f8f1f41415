namespace Velmorin.Client.Features;

partial class LeaderboardWindow
{
    readonly ScreenHead head = new();
    readonly Picture ratingIcon = new() { Width = 72, Height = 72 };
    readonly PillTab changeToServerTypeButton = Tabs.InPanel(0, "");
    readonly PillTab changeToCrossServerTypeButton = Tabs.InPanel(1, "");
    readonly Podium podium = new();
    readonly PodiumOfChests chests = new();
    readonly UIButton ratingButton = Buttons.Second("#label_rankings").WithSign("trophy-fill");
    readonly UIButton rewardsButton = Buttons.Second("#label_rewards").WithSign("treasure-chest-fill");
    readonly Label heading = new(Texts.WindowTitle);
    readonly ScrollList elements = new(new Column(12));
    readonly ScrollList rewardsElements = new(new Column(12));
    readonly EmptyNote emptyText = new();
    readonly Picture loading = new Picture("ships-wheel").Turning();
    readonly LeaderboardFoot progress = new();
    readonly UIButton claimButton = Buttons.Main("#button_claim").AnswersEnter();
    readonly TickDisc claimedTick = new(52);
    readonly Label claimedText = new(Texts.Strong(32, Colors.PositiveOnCream));
    readonly Row claimed = new Row(14).Spreading(Spread.Center);
    [Unnamed] readonly Stack ratingSwitch = new();
    TabGroup ratings = null!;

    protected override Node Layout()
    {
        ratings = new TabGroup(changeToServerTypeButton, changeToCrossServerTypeButton);
        ratingSwitch.Add(Tabs.Trough(ratings));
        ratingIcon.SetParent(head, 1);
        claimed.Add(claimedTick, claimedText);
        return new FullScreen("scene-festival", blur: 8, wash: Colors.Wash(0.55f), vignette: true)
        {
            new Node
            {
                new Node { new Burst(800) }.At(490, 480, 0, 0),
                new Confetti(6).At(20, 210, 230, 200),
                new Confetti(6).At(720, 170, 230, 260),
                podium.At(10, 190),
                chests.At(10, 190),
                new Stack { ratingButton, rewardsButton }.At(290, 952, 400, 84),
                new Panel(heading: heading, width: 900, height: 996)
                {
                    new Node { elements.Fill(), rewardsElements.Fill(), emptyText.AtCenter(), loading.AtCenter(0, 0, 160, 160) }.Growing(),
                    new Node { progress.Fill(), claimButton.AtCenter(0, 4, 480), claimed.Fill() }.Sized(824, 92),
                }.At(980, 40),
            }.AtCenter(0, 0, 1920, 1080),
            head,
            ratingSwitch.At(146, 130),
        };
    }
}
