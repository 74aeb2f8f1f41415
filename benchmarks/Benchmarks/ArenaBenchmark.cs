namespace Velmorin.Benchmarks;

/// <summary>From the arena through a duel of six against six, then the rankings: a frame should take 6 ms, and none more than 16.</summary>
static class ArenaBenchmark
{
    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets, Sample.Veteran, profile =>
            profile.PvPData.Deck = new() { Fellows = [.. profile.Fellows.Collection!.Take(PvPUtils.DeckSize).Select(fellow => fellow.Id)] });
        var windows = game.Get<WindowManager>();
        game.Frames(45, () => windows.Show<PvPWindow>());
        yield return ("the arena", game.Frames(30));
        Click("PvPWindow/pvpButton");
        yield return ("choosing the crew", game.Frames(30));
        Click("PvPBuildDeckWindow/startButton");
        yield return ("two crews face each other", game.Frames(30));
        Click("PvPPrepareToFightWindow/fightButton");
        yield return ("the duel", game.Frames(240));
        Click("PvPFightWindow/skipButton");
        yield return ("its result", game.Frames(30));
        Click("PvPWinWindow/okButton");
        game.Frames(60, () => windows.Show<RankingCityMainWindow>());
        yield return ("the city's rankings", game.Frames(30));

        void Click(string path) => game.Frames(45, ((UIButton)game.Host.Find(path)).Click);
    }
}
