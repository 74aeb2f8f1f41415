namespace Velmorin.Benchmarks;

/// <summary>With 60 fellows and 40 housemates, no frame of the collection or of a fellow's window should take more than 16 ms.</summary>
static class FellowWindowsBenchmark
{
    public static void Run()
    {
        var sheets = FellowPowerBenchmark.LoadManyCharacters();
        FrameTimes.Report(_ => Play(sheets));
    }

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets);
        var (ui, profile) = (game.Get<GameUi>(), game.Get<Player>().Profile);
        // The server knows nothing of these people.
        game.Get<GameProfileProvider>().AddSendCommandBlocker(nameof(FellowWindowsBenchmark));
        var rich = FellowPowerBenchmark.CreatePlayer(ui.Player.Rules);
        (profile.Fellows, profile.Family, profile.Artifacts) = (rich.Fellows, rich.Family, rich.Artifacts);
        profile.Fellows.Collection!.ForEach(fellow => fellow.Level = 91);
        profile.Resources.Resources[ResourcesUtils.FellowXp] = 1_000_000;
        game.Frames(30);

        yield return ("the collection opens", game.Frames(50, () => _ = ui.MainScreens.Open(MainChangeController.MainType.fellow)));
        var list = ui.Windows.LastOpenedWindow!.Find<ScrollView>()!;
        yield return ("and scrolls", game.Frames(70, () => list.ScrollTo(new(0, 1500), 1)));
        yield return ("a fellow's window opens", game.Frames(50, list.Find<FellowPreview>()!.Click));
        yield return ("at rest", game.Frames(30));
        yield return ("level up", Press("levelUpPage/upgradeButton"));
        yield return ("the next fellow", Press("nextButton"));
        yield return ("another page", Press("sideBar/Skins"));
        yield return ("back to the collection", Press("closeButton"));

        double[] Press(string path) => game.Frames(40, ((UIButton)game.Host.Find("FellowInfoWindow/" + path)).Click);
    }
}
