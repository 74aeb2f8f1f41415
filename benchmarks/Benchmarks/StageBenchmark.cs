namespace Velmorin.Benchmarks;

/// <summary>The stage with full auto running: a frame should take 6 ms, and none more than 16.</summary>
static class StageBenchmark
{
    public static void Run() => FrameTimes.Report(Play);

    static IEnumerable<(string, double[])> Play(ConfigService sheets)
    {
        using var game = new HeadlessGame(sheets, Sample.Veteran, profile => profile.Resources.Resources["gold"] = ulong.MaxValue / 4);
        game.Frames(90, () => game.Get<MainScreens>().Open(MainChangeController.MainType.stage));
        yield return ("the ship lies still", game.Frames(60));

        game.Get<PlayerPrefsWrapper>().SetFlag(StageFullAutoWindow.isAutoHandeEventsPrefsKey, true);
        game.Get<StageFullAutoController>().Activate(5, 5);
        Click("autoModeCheckBox");
        Click("goButton");
        yield return ("full auto", game.Frames(120));
        yield return ("on through a negotiation into the next stage", game.Frames(240));

        void Click(string name) => game.Frames(20, ((UIButton)game.Host.Find("StageWindow/" + name)).Click);
    }
}
