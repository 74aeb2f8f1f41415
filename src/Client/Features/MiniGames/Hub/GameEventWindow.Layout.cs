/*
 * Arranges the event's window with the host and the floating pieces on the left, and the titles,
 * the dates and the buttons on the right. The fields hold the nodes that change with the event or
 * its run: PrepareForShow fills in what stays the same during a show, and Refresh sets what
 * depends on the run's state. Layout itself holds no event data.
 */
namespace Velmorin.Client.Features;

partial class GameEventWindow
{
    readonly Backdrop bg = new(blur: 3, wash: Colors.Wash(0.14f), vignette: true, topFade: true);
    /// <summary>
    /// Shown for the tilemerge game alone.
    /// </summary>
    readonly Picture shore = new("tide-shore");
    readonly ScreenHead head = new(explains: true);
    readonly ResourcesPanel resourcesPanel = new(ui);
    /// <summary>
    /// Loaded anew for a show when the event names a skeleton, and released when the window hides.
    /// </summary>
    readonly AddressableSkeletonDataLoader spine = new();
    readonly FloatingPieces pieces = new();
    readonly Label title1 = new Label(Texts.Hero(108)).Shrinking();
    readonly Label title2 = new Label(Texts.Title(48, Colors.Cream).InMiddle().OverPicture()).Shrinking();
    readonly Picture icon = new Picture().Sized(128, 128);
    readonly Label description = new(Texts.DialogText with { Align = TextAlign.Left });
    readonly Label duration = new(Texts.Small with { Color = Colors.Ink });
    readonly Label servers = new Label(Texts.Small with { Color = Colors.Ink, Align = TextAlign.Right }) { Tags = false }.Shrinking();
    readonly UIButton serversInfoButton = Buttons.Round("info-bold", size: 64);
    readonly UIButton rankingButton = MiniGameWindow.RoundButton("trophy", "#label_rankings");
    readonly UIButton rankingRewardsButton = MiniGameWindow.RoundButton("chest", "#label_rewards");
    readonly UIButton bundlesButton = MiniGameWindow.RoundButton("wrapped-gift", "#home_main_bundles");
    /// <summary>
    /// The shop is hidden for blockslide and the achievements are shown for blockslide alone, so
    /// the row never holds both.
    /// </summary>
    readonly UIButton shopButton = MiniGameWindow.RoundButton("basket", "#label_shop");
    readonly UIButton achievementsButton = MiniGameWindow.RoundButton("clipboard", "#label_achievements");
    readonly TimerCapsule remaining = new();
    /// <summary>
    /// Lies over the corner of the card and takes the place of nothing: Refresh shows it once the
    /// run is no longer active.
    /// </summary>
    readonly Stamp finishedContainer = new("#event_1button_enter_button_finished");
    /// <summary>
    /// Made without a text, since its words depend on the run and are set in Refresh.
    /// </summary>
    readonly UIButton enterButton = Buttons.Main(size: ButtonSize.Wide).AnswersEnter();

    /// <summary>
    /// Later children are drawn over earlier ones, so the order counts: the shade darkens the
    /// backdrop behind the texts, and the pieces float in front of the host. Places are given for a
    /// canvas of 1920 by 1080; the shore, for one, starts at 700 and is 380 high, which ends at the
    /// lower edge.
    /// </summary>
    protected override Node Layout() => new FullScreen
    {
        bg,
        shore.At(0, 700, 1920, 380),
        new Shape(new ShapeStyle(Form.Rectangle, new Fill(Colors.Shade(0), Colors.Shade(0.45f), Angle: 90))).At(820, 0, 1100, 1080),
        new Node { new Glow(900), new TurningRays(1000) }.At(490, 520),
        spine.At(140, 110, 700, 990),
        pieces.At(0, 0, 1000, 1080),
        head,
        new TopBar { resourcesPanel },
        new Column(26)
        {
            new Column(10) { title1, title2 },
            new Column(12)
            {
                new Row(34) { icon, description.Growing() },
                new Shape(new ShapeStyle(0, Colors.CardEdge)) { Height = 2 },
                new Row(10) { Sign("calendar-fill"), duration, servers.Growing(), Sign("globe-hemisphere-west-fill"), serversInfoButton },
                finishedContainer.AtTopRight(-10, -46).Floating(),
            }.Padded(new(34, 30, 30, 18)).On(Shapes.Window with { Shadow = null }),
            new Row(88) { rankingButton, rankingRewardsButton, bundlesButton, shopButton, achievementsButton }.Spreading(Spread.Center),
        }.Spreading(Spread.Center).At(1000, 130, 860, 730),
        new Row(34) { remaining, enterButton }.AtBottomRight(60, 64),
    };

    static Picture Sign(string sign) => new Picture(sign) { Tint = Colors.Teal }.Sized(32, 32);
}
