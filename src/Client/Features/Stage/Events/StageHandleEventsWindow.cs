namespace Velmorin.Client.Features;

/// <summary>The events that wait for the player, the oldest first.</summary>
public sealed class StageHandleEventsWindow(GameUi ui, StageFullAutoController fullAuto, FlyText flyText) : UIWindowBase
{
    readonly Label progress = new(Texts.WindowTitle);
    readonly ScrollList list = new() { MaxHeight = 700 };
    readonly Column emptyMark = new(20, Align.Center) { new Picture("event-bottle").Sized(260, 260).Swaying(4, 2.4), new Label(Texts.Muted, "#label_empty") };
    readonly UIButton autoHandleButton = Buttons.Main("#stage_events_settle_all");
    bool hasAnswered;

    List<StageRandomEventServerData> Pending => ui.Player.Profile.Stage.unhandledRandomEvents;

    /// <summary>Turns a waiting event into its window. A gift is taken at once.</summary>
    public static Task HandleEventToShow(GameUi ui, StageRandomEventsConfigData row)
    {
        switch (row.Type)
        {
            case StageRandomEventType.reward:
                return ui.Player.Execute(new StageApplyRewardEventCommand { Id = row.Id })
                    ? ui.Windows.Show(new StageEventRewardWindow.ShowData(row, isWin: true))
                    : Task.CompletedTask;
            case StageRandomEventType.fellow: return ui.Windows.Show<StageEventFellowsWindow, StageRandomEventsConfigData>(row);
            case StageRandomEventType.question: return ui.Windows.Show<StageEventQuestionWindow, StageRandomEventsConfigData>(row);
            default:
                LogUtil.LogError(nameof(StageHandleEventsWindow), $"Unknown randomEventData.Type:{row.Type}");
                return Task.CompletedTask;
        }
    }

    protected override Node Layout() => new Dialog(heading: progress, width: 1100, icon: "event-bottle")
    {
        list,
        emptyMark,
        new ButtonRow { autoHandleButton },
    };

    protected override void OnCreated()
    {
        autoHandleButton.ShowsLock(() => fullAuto.IsSimpleAutoAllowed);
        autoHandleButton.SetOnClickAction(AutoHandleEvents);
    }

    /// <summary>The ship may sail on behind the window.</summary>
    protected override void PrepareForShow()
    {
        hasAnswered = false;
        ui.Player.OnChanged(Showing, Refresh);
    }

    protected override void OnFocus() => Refresh();

    protected override void OnShowStart() => list.Unfold();

    void Refresh()
    {
        progress.Text = ui.Text("#stage_events_window_progress", Pending.Count.Digits())
            .Replace("%max%", ui.Player.Constants.stage_max_unhandled_events.Digits());
        list.Show(Pending, () => new StageHandleEventsWindowElement(), (row, waiting) => row.Init(waiting, OnHandle));
        list.Active = autoHandleButton.Active = Pending.Count > 0;
        emptyMark.Active = Pending.Count == 0;
        if (hasAnswered && Pending.Count == 0) HideWindow();
    }

    StageRandomEventsConfigData RowOf(StageRandomEventServerData waiting) => ui.Player.Table<StageRandomEventsConfigProvider>().stageEventsEvents[waiting.id];

    Task OnHandle(StageRandomEventServerData waiting)
    {
        hasAnswered = true;
        return HandleEventToShow(ui, RowOf(waiting));
    }

    void AutoHandleEvents()
    {
        if (!fullAuto.CheckSimpleAutoAllowed(ui)) return;
        var settled = Pending.ConvertAll(RowOf).FindAll(fullAuto.HandleRandomEvent);
        HideWindow();
        // They rise over the screen: the window is gone before the second.
        foreach (var (order, row) in settled.Index()) Life.Start(token => flyText.ShowGain(ui, row.WinReward, order * StageGains.Interval, token));
    }
}
