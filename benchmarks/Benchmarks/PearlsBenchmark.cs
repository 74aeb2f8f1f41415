namespace Velmorin.Benchmarks;

/// <summary>Eleven pearls in flight, and the shows of barrels and theatre: a median frame of 6 ms at most, and none above 16 ms.</summary>
static class PearlsBenchmark
{
    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets, Sample.Veteran);
        // The tickets are put in by hand, so the server must not hear of them.
        game.Get<GameProfileProvider>().AddSendCommandBlocker("benchmark");

        var board = Open(game, "mt_pachinko_1");
        game.Frames(30, ((UIButton)board.Find("x11Button")!).Click);
        var starts = board.Find<PachinkoHexGridGraphic>()!.StartCells;
        for (var ball = 1; ball < RollRewardSet.ManyRolls; ball++) game.Frames(2, starts[ball % starts.Count].Click);
        var flight = game.Frames(150, starts[0].Click);
        if (board.Find<PachinkoBall>() is null && board.Find<PachinkoSmallRewardPopup>() is null) throw new InvalidOperationException("No pearl was dropped.");
        yield return ("eleven pearls roll", flight);

        var cellar = Open(game, "mt_barrel_1");
        yield return ("a barrel breaks", game.Frames(60, cellar.Find<BarrelView>()!.Find<UIButton>()!.Click));

        var theatre = Open(game, "mt_recruit_1");
        yield return ("the curtain is raised", game.Frames(150, ((UIButton)theatre.Find("summonX1")!).Click));
    }

    static UIWindowBase Open(HeadlessGame game, string activity)
    {
        var (player, windows, doors) = (game.Get<Player>(), game.Get<WindowManager>(), game.Get<ChanceEventDoors>());
        var row = player.Table<MicrotransactionEventsConfigProvider>().transEvents.Values.First(row => row.activity_name == activity);
        var run = game.Get<GameUi>().FindRun(activity)!;
        game.Frames(30, () => windows.HideAll([]));
        player.Profile.Resources.Resources[ChanceEventDoors.TicketOf(row.type)] = 20;
        game.Frames(40, () => _ = doors.OpenEventWindow(new(row, run.Data)));
        game.Frames(80, windows.Hide<RewardsWindow>);
        return windows.LastOpenedWindow!;
    }
}
