namespace Velmorin.Client.Features;

/// <summary>The ranking rushes that run, each with its leader. Their quests are the other page of the same screen.</summary>
public sealed class RankingRushAllButtonsWindow(GameUi ui, ActivitiesQuestsModule quests, EventServerQuestsUtils questDots,
    ServerActivitiesRankingRepositoriesCollection rankings, LeaderboardWindowPresenter presenter) : UIWindowBase
{
    /// <summary>Such a run only keeps a place in the schedule.</summary>
    const string Placeholder = "ranking_rush_empty";

    readonly Backdrop bgImage = new(blur: 5, wash: Colors.Wash(0.35f), vignette: true, topFade: true);
    readonly ScrollList buttonsContainer = new(new Column(22) { Padding = 12 }, onPanel: false) { RowsKeepPlace = true };
    readonly EmptyNote emptyText = new(onPicture: true);
    readonly UIButton switchButton = Buttons.Second("#event_timed_quest", ButtonSize.Normal with { MinWidth = 440 }).WithSign("clock-fill");

    EventsRankingRushConfigProvider Sheet => ui.Player.Table<EventsRankingRushConfigProvider>();

    protected override void OnCreated() => switchButton.SetOnClickAction(() => Windows.SwitchTo<EventTimedQuestsWindow>(this));

    protected override void PrepareForShow()
    {
        bgImage.Address = Sheet.events.Values.FirstOrDefault()?.bg_name ?? "";
        var rushes = Running().ToList();
        Showing.Every(1, () => emptyText.Active = rushes.TrueForAll(rush => ui.Player.Now >= rush.Run.End));
        buttonsContainer.View.Offset = Vector2.Zero;
        buttonsContainer.Show(rushes.Index(), () => new RankingRushButton(ui, rankings, presenter),
            (row, rush) => row.Init(rush.Item.Run, rush.Item.Row, rush.Index, Showing));
    }

    protected override void OnFocus()
    {
        foreach (var row in buttonsContainer.Rows.Children.OfType<RankingRushButton>()) row.RefreshPhase();
        ui.ShowGains(questDots.ClaimAfterPlay());
        // A rush that only pays its places has no quests any more.
        switchButton.Active = quests.GetQuests(visualGroup: EventServerQuestsUtils.RankingRush).Count > 0;
        switchButton.SetBadgeState(questDots.CheckBadgeEventTimedQuests());
    }

    IEnumerable<(EventRun Run, EventsRankingRushConfigData Row)> Running()
    {
        var runs = ui.Player.Table<ServerActivitiesConfigProvider>().activities.Values
            .Where(activity => activity.activity_name.Contains(EventServerQuestsUtils.RankingRush) && !activity.activity_name.Contains(Placeholder))
            .Select(activity => ui.FindRun(activity.activity_name)).OfType<EventRun>().DistinctBy(run => run.Guid);
        foreach (var run in runs)
        {
            if (Sheet.Find(run.Row.activity_name) is { } row) yield return (run, row);
            else LogUtil.LogError(this, $"{Sheet.SheetName} has no row for {run.Row.activity_name}");
        }
    }

    protected override Node Layout() => new FullScreen
    {
        bgImage,
        buttonsContainer.At(230, 136, 1496, 816),
        emptyText.AtCenter(),
        switchButton.AtBottom(34),
        new ScreenHead("#ranking_rush"),
        new TopBar { new ResourcesPanel(ui) },
    };
}
