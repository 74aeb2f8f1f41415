namespace Velmorin.Client.Features;

partial class EventEmbassyTasksWindow
{
    readonly TimerCapsule timerText = new();
    readonly Label myRankText = new Label(Texts.Title(48, Colors.Ink)).Shrinking();
    readonly Label myScoreText = new Label(Texts.Title(48, Colors.Ink)).Shrinking();
    readonly Label serverName = new(Texts.Small);
    readonly UIButton leaderboardButton = Buttons.Round("trophy", "#label_rankings", size: 96, colored: true);
    readonly UIButton rewardLButton = Buttons.Round("chest", "#label_rewards", size: 96, colored: true);
    readonly UIButton taskListButton = Buttons.Main("#label_tasks", ButtonSize.Large);
    readonly QuestList containerQuests = new(ui);
    readonly Label eventFinishedText = new(Texts.DialogText, "#info_window_event_finished") { VerticalAlign = Align.Center };

    protected override Node Layout() => new FullScreen("scene-embassy", blur: 10, wash: Colors.Hex(0x1B4A8C, 0.88f), vignette: true)
    {
        new Node
        {
            new Node { new Glow(860), new TurningRays(860), new Picture("building_image_embassy").Fill() }.AtTop(130, 700, 580),
            timerText.AtTop(54),
            new Row(20)
            {
                Standing("trophy", "#embassy_tasks_my_place", myRankText, serverName),
                Standing("i_resource_" + PointsResource, "#" + PointsResource, myScoreText),
            }.Padded(new(34, 22)).On(Shapes.Window).AtBottom(210, 720),
            new Row(70) { leaderboardButton, rewardLButton, taskListButton.Growing() }.Padded(new(24, 0, 0, 0)).AtBottom(70, 720, 108),
        }.AtCenter(-510, 0, 900, 1080),
        VillageEventPanel.Around("#" + ActivityName, "handshake", containerQuests.Growing(), eventFinishedText.Growing()),
    };

    static Row Standing(string icon, string title, params Node[] lines) =>
        new Row(16) { new Picture(icon).Sized(76, 76), new Column { new Label(Texts.Small, title).Shrinking(), lines }.Growing() }.Growing();
}
