namespace Velmorin.Benchmarks;

/// <summary>Five reels at full speed over a filling tray: a median frame of 6 ms at most, and none above 16 ms.</summary>
static class ReelsBenchmark
{
    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets, Sample.Veteran);
        var windows = game.Get<WindowManager>();
        game.Frames(30, () => windows.HideAll([]));

        game.Frames(60, () => windows.Show(Hub("mt_pachinko_1")));
        yield return ("the hub with its clip", game.Frames(120));

        game.Frames(60, () => windows.Show(Hub("mt_slots_1")));
        game.Frames(60, () => game.Get<ChanceEventDoors>().OpenEventWindow(Hub("mt_slots_1")));
        var machine = (SlotsEventWindow)windows.LastOpenedWindow!;
        yield return ("eleven spins begin", game.Frames(360, ((UIButton)machine.Find("x11Button")!).Click));
        if (!machine.IsBusy) throw new InvalidOperationException("The reels don't turn.");

        MicrotransactionEventsWindow.ShowData Hub(string activity) => new(
            game.Get<Player>().Table<MicrotransactionEventsConfigProvider>().transEvents.Values.First(row => row.activity_name == activity),
            game.Get<GameUi>().FindRun(activity)!.Data);
    }
}
