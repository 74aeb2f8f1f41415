namespace Velmorin.Client.Features;

partial class RankingRushWindow
{
    readonly Backdrop bgImage = new(blur: 7, wash: Colors.Wash(0.3f), vignette: true);
    readonly ScreenHead head = new(explains: true);
    readonly TimerCapsule remainingText = new(), claimingText = new();
    readonly ServerNamesBox container = new();
    readonly PillTab serverButton = Tabs.InPanel((int)RatingServerType.server, "#rating_tab_name_server");
    readonly PillTab crossServerButton = Tabs.InPanel((int)RatingServerType.crossserver, "#rating_tab_name_crossserver");
    readonly UIButton rewardsButton = Buttons.Round("chest", "#label_rewards", 100, colored: true);
    readonly UIButton improvementButton = Buttons.Main("#ranking_climb_higher", ButtonSize.Wide).AnswersEnter();
    readonly UIButton bundlesButton = Buttons.Round("wrapped-gift", "#home_main_bundles", 100, colored: true);
    [Unnamed] TabTrough viewSwitch = null!;
    RankingBoard board = null!;
    TabGroup views = null!;

    protected override Node Layout()
    {
        views = new TabGroup(serverButton, crossServerButton);
        viewSwitch = Tabs.Trough(views);
        board = new RankingBoard(ui, left: 1100, top: 134, above: viewSwitch);
        return new FullScreen
        {
            bgImage,
            board,
            rewardsButton.At(100, 912),
            new Row { improvementButton, claimingText }.Spreading(Spread.Center).At(250, 914, 600),
            bundlesButton.At(900, 912),
            head,
            remainingText.At(40, 134),
            container.AtTopRight(40, 30),
        };
    }
}
