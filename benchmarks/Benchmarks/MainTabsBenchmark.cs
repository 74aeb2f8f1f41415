using Velmorin.LocalServer;
using static Velmorin.Client.Ui.MainChangeController;

namespace Velmorin.Benchmarks;

/// <summary>A veteran changes between the main tabs: the new screen should be complete within 100 ms, and no frame take more than 16.</summary>
static class MainTabsBenchmark
{
    static readonly MainType[] Round = [MainType.storage, MainType.city, MainType.fellow, MainType.stage, MainType.village, MainType.home];

    public static void Run()
    {
        List<(string Change, double Time)> completions = [];
        FrameTimes.Report(sheets => Play(sheets, completions));
        foreach (var change in completions.GroupBy(completion => completion.Change))
        {
            Console.WriteLine(FormattableString.Invariant($"  {change.Key}: complete after {change.Min(completion => completion.Time):0} ms"));
        }
    }

    static IEnumerable<(string, double[])> Play(ConfigService sheets, List<(string, double)> completions)
    {
        using var game = new HeadlessGame(sheets, Sample.Veteran);
        var (screens, windows) = (game.Get<MainScreens>(), game.Get<WindowManager>());
        // The pop-ups come with the first visit at home, and then not for minutes.
        game.Frames(60, () => _ = screens.Open(MainType.home));
        game.Frames(30, () => _ = screens.Open(MainType.village));
        foreach (var visit in (string[])["first", "again"])
        {
            foreach (var tab in Round)
            {
                var (change, times, complete) = ($"{tab}, {visit}", new double[30], 0d);
                for (var frame = 0; frame < times.Length; frame++)
                {
                    var wasComplete = frame > 0 && IsComplete(windows.LastOpenedWindow!);
                    times[frame] = game.Frames(1, frame == 0 ? () => _ = screens.Open(tab) : null)[0];
                    if (!wasComplete) complete += Math.Max(times[frame], 1000 / 60d);
                }
                completions.Add((change, complete));
                yield return (change, times);
            }
        }
    }

    static bool IsComplete(Node screen) =>
        !screen.Tree().Any(node => node is Picture { ActiveInTree: true, Visible: true, Address.Length: > 0, Sprite: null });
}
