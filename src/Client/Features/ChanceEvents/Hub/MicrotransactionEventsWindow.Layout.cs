namespace Velmorin.Client.Features;

partial class MicrotransactionEventsWindow
{
    readonly Backdrop customBG = Fairground();
    readonly EventClip customBGVideo = new();
    readonly ScreenHead head = new(explains: true);
    readonly Seller figure = new();
    readonly ResourceCounter mainResource = new(ui);
    readonly ResourcesPanel resourcesPanel = new(ui);
    readonly UIButton achievementButton = RoundButton("clipboard", "#label_quests");
    readonly UIButton bundlesButton = BundlesButton();
    readonly UIButton shopButton = RoundButton("basket", "#label_shop");
    readonly Label title = new Label(Texts.Hero(100)).Shrinking();
    readonly Label duration = new(Texts.Strong(26, Colors.Cream).OverPicture());
    readonly TimerCapsule remaining = new();
    readonly Picture banner = new() { PreserveAspect = false };
    readonly Label headline = new Label(Texts.Title(38, Colors.Cream).OverPicture()).Shrinking();
    readonly Label tagline = new(Texts.Strong(26, Colors.Cream).OverPicture());
    readonly SecondRewards secondRewards = new(ui, 226, 290);
    readonly Label prizeName = new Label(Texts.Shine(64) with { Align = TextAlign.Left }).Shrinking();
    readonly Label description = new(Texts.Strong(32, Colors.Cream));
    readonly ServersLine servers = new();
    readonly UIButton enterButton = Buttons.Main(size: EventLooks.Door).AnswersEnter();
    readonly Column exchange = new(6, Align.Center);
    readonly Stock resourceCount = new(40), fragmentCount = new(28);
    readonly UIButton extraExchangeButton = Buttons.Second(size: ButtonSize.Small with { MinWidth = 260 });
    [Unnamed] readonly Column prizeWords = new(14);
    BigRewardPlate bigReward = null!;

    protected override Node Layout()
    {
        exchange.Add(resourceCount, fragmentCount, extraExchangeButton);
        bigReward = new(Ui, exchange);
        prizeWords.Add(prizeName, description);
        return new FullScreen
        {
            customBG,
            customBGVideo,
            EventLooks.Dusk().Fill(new Padding(900, 0, 0, 0)),
            figure.At(140, 10, 820, 1230),
            new Column(0, Align.Center) { bigReward }.AtBottomLeft(150, 44, 800),
            head,
            new TopBar { mainResource, resourcesPanel },
            new Column(56, Align.Center) { achievementButton, bundlesButton, shopButton }.At(20, 200, 170),
            title.At(950, 102, 940, 128),
            new Row(26) { duration, remaining }.Spreading(Spread.Center).At(960, 234, 920),
            new Column(26)
            {
                new Node { banner.Fill(), new Column(6) { headline, tagline, servers }.Spreading(Spread.Center).At(30, 10, 370, 214) }.Sized(812, 234).Clipped(20),
                new Row(38) { secondRewards, prizeWords.Growing() }.Spreading(Spread.Center).Padded(new(22, 0, 22, 14)),
            }.Padded(14).On(Shapes.DarkBox).At(1000, 308, 840),
            enterButton.AtBottomRight(240, 44),
        };
    }

    /// <summary>"18 / 32" beside the icon of a resource; without a price, the count alone.</summary>
    sealed class Stock(float size) : Row(12)
    {
        readonly Picture icon = new Picture().Sized(size * 1.3f, size * 1.3f);
        readonly Label count = new(Texts.Title(size, Colors.Cream));

        protected override Node Layout() => new Row(12) { icon, count };

        public void Show(GameUi ui, string resourceId, ulong? price)
        {
            icon.ShowPicture(ui.IconOf(resourceId));
            count.Text = ui.Player.Count(resourceId).Short() + (price is { } needed ? " / " + needed.Short() : "");
        }
    }
}
