namespace Velmorin.Client.Features;

partial class BarrelEventWindow
{
    const float BoxWidth = 290;

    readonly BarrelEventWindowBarrelsController barrelsController = new(ui);
    readonly TimerCapsule remainingTimeLabel = new();
    readonly RewardVisual superRewardPreview = new(ui, RewardCard.Large);
    readonly UIButton chancesButton = ChancesButton();
    readonly UIButton questsRewardButton = RoundButton("chest", "#label_rewards");
    readonly UIButton bundlesButton = BundlesButton();
    readonly Avatar bigRewardFace = new(190);
    readonly ResourceCounter summonResourceCounter = new(ui);
    readonly UIButton extraExchangeButton = Buttons.Second(size: ButtonSize.Small);
    readonly Picture resourceIcon = new();
    readonly Label remainingResourceLabel = new(Texts.Strong(60, Colors.White).InMiddle());
    readonly Node inputBlock = new() { TakesPointer = true };

    protected override Node Layout() => new FullScreen("scene-cellar", topFade: true)
    {
        barrelsController,
        remainingTimeLabel.At(40, 140),
        new Column(26, Align.Center)
        {
            new Label(Texts.Title(36, Colors.LightGold).InMiddle(), "#barrel_event_window_grand_prize").Shrinking(),
            superRewardPreview,
            chancesButton,
        }.Padded(new(16, 18, 16, 46)).On(Shapes.DarkBox).At(40, 250, BoxWidth),
        new Row(42) { questsRewardButton, bundlesButton }.Spreading(Spread.Center).AtTopRight(40, 140, BoxWidth),
        new Column(22) { bigRewardFace.Centered(), summonResourceCounter.Centered(), extraExchangeButton }
            .Padded(new(28, 28, 28, 34)).On(Shapes.DarkBox).AtTopRight(40, 310, BoxWidth),
        new Row { resourceIcon.Floating().AtCenter(-80, 12, 136, 136), remainingResourceLabel.Shrinking().Growing() }
            .Padded(new(140, 0, 16, 0)).On(Shapes.DarkBox).AtBottomRight(40, 50, BoxWidth, 120),
        inputBlock.Fill(),
        new ScreenHead("#microtrans_event_name_barrel", explains: true),
        new TopBar { new ResourcesPanel(Ui) },
    };
}
