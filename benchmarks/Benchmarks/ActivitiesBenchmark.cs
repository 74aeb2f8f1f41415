namespace Velmorin.Benchmarks;

/// <summary>The windows of the calendar while they stand: a frame should take 6 ms.</summary>
static class ActivitiesBenchmark
{
    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets, Sample.FirstHour);
        var (ui, windows) = (game.Get<GameUi>(), game.Get<WindowManager>());
        var week = ui.Player.Table<EventsSevenDaysConfigProvider>().events[1];
        (string Name, Func<Task> Open)[] screens =
        [
            ("seven days", () => windows.Show(new ActivitySevenDaysWindow.ShowData(week))),
            ("its pop-up", () => windows.Show(new SevenDaysPushWindow.ShowData(week))),
            ("calendar", () => windows.Show<LoginBonus7DaysWindow>()),
            ("shop", () => windows.Show(new ShopWindow.ShowData(HardShopEntrance.VisualGroup))),
            ("leaderboard", () => game.Get<LeaderboardWindowPresenter>().ShowLeaderboardWindow(ui.FindRun("embassy_tasks")!, default)),
        ];
        foreach (var (name, open) in screens)
        {
            game.Frames(70, () => open());
            yield return (name, game.Frames(40));
            game.Frames(20, windows.OnClosePress);
        }
    }
}
