namespace Velmorin.Client.Features;

partial class Events1ButtonWindow
{
    readonly Backdrop bg = ChanceEventWindow.Fairground();
    readonly ScreenHead head = new(explains: true);
    readonly ResourcesPanel resourcesPanel = new(ui);
    readonly UIButton rankingButton = ChanceEventWindow.RoundButton("trophy", "#label_rankings");
    readonly UIButton rankingRewardsButton = ChanceEventWindow.RoundButton("chest", "#label_rewards");
    readonly UIButton suppliesButton = ChanceEventWindow.RoundButton("item-button-ticket", "#event_1button_supplies");
    readonly UIButton shopButton = ChanceEventWindow.RoundButton("basket", "#label_shop");
    readonly Label title1 = new Label(Texts.Hero(100)).Shrinking();
    readonly Label title2 = new Label(Texts.Title(48, Colors.Cream).InMiddle().OverPicture()).Shrinking();
    readonly Label duration = new(Texts.Strong(26, Colors.Cream).OverPicture());
    readonly TimerCapsule remaining = new();
    readonly Picture icon = new Picture().Sized(128, 128);
    readonly Label description = new(Texts.DialogText with { Color = Colors.Cream, Align = TextAlign.Left });
    readonly ServersLine servers = new();
    readonly Stamp finishedContainer = new("#event_1button_enter_button_finished");
    readonly UIButton enterButton = Buttons.Main(size: EventLooks.Door).AnswersEnter();

    protected override Node Layout() => new FullScreen
    {
        bg,
        EventLooks.Dusk().Fill(new Padding(900, 0, 0, 0)),
        new BigRedButton(700).At(230, 240),
        head,
        new TopBar { resourcesPanel },
        new Column(56, Align.Center) { rankingButton, rankingRewardsButton, suppliesButton, shopButton }.At(20, 200, 170),
        new Column(24)
        {
            new Column { title1, title2 },
            new Column(12, Align.Center) { duration, remaining },
            new Column(14)
            {
                new Row(30) { icon, description.Growing() },
                servers,
                finishedContainer.AtBottomRight(130, -24).Floating(),
            }.Padded(30).On(Shapes.DarkBox),
        }.Spreading(Spread.Center).At(980, 120, 880, 760),
        enterButton.AtBottomRight(240, 44),
    };
}
