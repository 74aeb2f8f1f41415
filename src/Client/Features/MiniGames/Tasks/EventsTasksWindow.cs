/*
 * Lists the quests of an activity in one of two forms, chosen by ShowData: two tabs with a
 * countdown, or a single list with the amount spent. OnCreated connects tabs and list, and
 * PrepareForShow sets the form at each show and selects the first list. Selecting a tab fetches
 * its quests through QuestsOf. The dots on the tabs are worked out again on focus and after a
 * claim.
 */
namespace Velmorin.Client.Features;

/// <summary>The quests of an event: two lists and the time left for the planks, one list and the count of barrels for the cellar.</summary>
public sealed partial class EventsTasksWindow(GameUi ui, ActivitiesQuestsModule quests) : UIWindowBase<EventsTasksWindow.ShowData>
{
    public const string BlockSlideActivity = "game_event_block_slide";

    /// <param name="VisualGroupNameLocalData">The only list, or that of single games.</param>
    /// <param name="VisualGroupNameMaxData">The list of totals.</param>
    public sealed record ShowData(string? ActivityNameData, string? ActivityGroupData, string? VisualGroupNameLocalData,
        string? VisualGroupNameMaxData = null) : IShows<EventsTasksWindow>
    {
        /// <summary>
        /// Names both visual groups, so it opens the form with tabs.
        /// </summary>
        public static ShowData BlockSlide { get; } = new(BlockSlideActivity, null, "block_slide_local_score", "block_slide_max_score");
    }

    const int Single = 0, Total = 1;

    bool HasTabs => Data is { VisualGroupNameLocalData: not null, VisualGroupNameMaxData: not null };

    /// <summary>The dot on a button that opens this window.</summary>
    public static bool CheckBadge(Player player, ActivitiesQuestsModule quests, string? activityName, string? activityGroup = null, string? visualGroup = null) =>
        player.HasReady(quests.GetQuests(activityName, activityGroup, visualGroup));

    protected override void OnCreated()
    {
        tabs.Init(tab => list.Show(QuestsOf(tab)));
        // A claim leads back to the first list, which with tabs is that of the totals, and renews
        // the dots.
        list.Claimed += ShowFirstList;
        list.Left += HideWindow;
    }

    protected override void PrepareForShow()
    {
        title.Text = HasTabs ? "#quests_window_achievement" : "#progress_rewards_title";
        // The timer's pill goes with it.
        (timer.Parent!.Active, progress.Active) = (HasTabs, !HasTabs);
        foreach (var tab in tabs.Tabs) tab.Active = HasTabs;
        if (HasTabs) CountDown();
        else spent.Text = Localization.ApplyEndings($"{Barrels().Digits()} {Localization.GetTranslation("#mt_barrel_name_resource_spent")}");
        ShowFirstList();
    }

    protected override void OnFocus() => ShowDots();

    void CountDown()
    {
        timer.Text = "#remaining_time";
        // Looks up the block slide game and not the activity in Data, so the form with tabs fits
        // that event only.
        var row = ui.Player.Table<GameEventConfigProvider>().Find(GameEventConfigData.GameType.blockslide);
        // A missing row is logged and the window stays open with the plain text; a row without a
        // run closes it.
        if (row is null) LogUtil.LogError(this, "BlockSlide config not found");
        else if (ui.FindRun(row.activity_name) is { } run) this.CountDown(ui, run, () => timer.Text = run.RemainingText);
        else this.CloseSoon();
    }

    void ShowFirstList()
    {
        // Without tabs Single has to be chosen, because QuestsOf reads the local group for it and
        // the other name may be null.
        tabs.Select(HasTabs ? Total : Single, instant: true);
        ShowDots();
    }

    void ShowDots()
    {
        // Without tabs the dots are switched off, and the quests are not even fetched.
        foreach (var tab in tabs.Tabs) tab.ToggleBadge(HasTabs && ui.Player.HasReady(QuestsOf(tab.TabType)));
    }

    IReadOnlyList<QuestDataWrapper> QuestsOf(int tab) =>
        quests.GetQuests(Data.ActivityNameData, Data.ActivityGroupData, tab == Total ? Data.VisualGroupNameMaxData : Data.VisualGroupNameLocalData);

    /// <summary>
    /// A profile without barrel data counts as 0 spent.
    /// </summary>
    ulong Barrels() => (ulong)(ui.Player.Profile.MicrotransactionEventData.Barrel?.ResourceSpent ?? 0);
}
