namespace Velmorin.Client.Features;

/// <summary>Shows who can be won in the first week, and leads there.</summary>
public sealed class SevenDaysPushWindow(GameUi ui, ActivitiesQuestsModule quests) : UIWindowBase<SevenDaysPushWindow.ShowData>
{
    public sealed record ShowData(EventsSevenDaysConfigData ConfigData) : IShows<SevenDaysPushWindow>;

    /// <summary>By so much the figures reach below the screen.</summary>
    const float Sunk = 127;

    readonly TitleRibbon title = new();
    readonly SevenDaysPrizes prizes = new(ui, figureHeight: 1100, apart: 640, plateBottom: 170 + Sunk);
    readonly UIButton openButton = Buttons.Main("#label_open", ButtonSize.Wide).AnswersEnter();
    readonly UIButton closeButton = Buttons.CloseScreen();

    protected override Node Layout() => new FullScreen(veil: Colors.RewardVeil)
    {
        new RewardRays { StandsStill = true, Light = RayLight.Sunset },
        new Confetti(18).At(60, 100, 380, 680),
        new Confetti(18).AtTopRight(60, 160, 380, 620),
        prizes.At(0, Sunk, 1920, 1080),
        title.AtTop(16),
        openButton.AtBottom(36),
        closeButton,
    };

    protected override void OnCreated() => openButton.SetOnClickAction(OpenSevenDays);

    protected override void PrepareForShow()
    {
        title.Text = ActivitySevenDaysWindow.TitleOf(Data.ConfigData);
        prizes.Show(quests.GetQuests(Data.ConfigData.activity_name, visualGroup: ActivitySevenDaysWindow.VisualGroup), "idle_happy", Showing);
    }

    protected override void OnShowStart() => this.PlaySound("reward_sr");

    void OpenSevenDays()
    {
        ui.Show(new ActivitySevenDaysWindow.ShowData(Data.ConfigData));
        HideWindow();
    }
}
