using System.Diagnostics;
using static System.FormattableString;

namespace Velmorin.Benchmarks;

/// <summary>
/// The program itself in a real window, each time in a fresh process: on a new data folder, and once more on the same.
/// Needs a display.
/// </summary>
static class StartBenchmark
{
    /// <summary>The first argument of the processes that play.</summary>
    public const string Player = "start-player";

    const int Rounds = 7;

    static readonly string[] steps = ["the title's first frame, of 0.60", "the start button", "from pressing it to the first screen, of 1.00"];

    public static void Run()
    {
        var rounds = Enumerable.Range(0, Rounds).Select(_ => StartTwice()).ToList();
        Tell("first start", [.. rounds.Select(round => round.First)]);
        Tell("second start", [.. rounds.Select(round => round.Second)]);
    }

    /// <summary>Prints the seconds of each step.</summary>
    /// <param name="began">The time stamp before this process was started.</param>
    public static void Play(string folder, long began) => DesktopGame.Play(new Arguments(Data: folder), (host, entry) =>
    {
        const string start = "LoadingScreenUIWindow/startGameButton";
        var game = host.Game;
        game.Root.Life.Start(async () =>
        {
            // A frame counts only with the harbour in it.
            do await game.Frame.End();
            while (!HasHarbour(game.Root) && !entry.Loader.Overlay.Active);
            var title = Seconds();
            await game.Frame.Until(() => game.Root.Find(start) is not null || entry.Loader.Overlay.Active);
            await game.Frame.End();
            var button = Seconds();

            // As long as a quick player takes to find it.
            await game.Frame.Delay(1, Clock.Real);
            began = Stopwatch.GetTimestamp();
            (game.Root.Find(start) as UIButton)?.Click();
            await game.Frame.Until(() => entry.Loader.IsGameStarted || entry.Loader.Overlay.Active);
            await game.Frame.End();
            if (entry.Loader.IsGameStarted) Console.WriteLine(Invariant($"{title} {button} {Seconds()}"));
            host.Quit();
        });

        double Seconds() => Stopwatch.GetElapsedTime(began).TotalSeconds;
    });

    static bool HasHarbour(Node node) => node.Active && (node is Picture { Sprite.Name: "title-background" } || node.Children.Any(HasHarbour));

    static (double[] First, double[] Second) StartTwice()
    {
        var folder = Directory.CreateTempSubdirectory("start");
        var both = (InFreshProcess(folder), InFreshProcess(folder));
        folder.Delete(recursive: true);
        return both;
    }

    static double[] InFreshProcess(DirectoryInfo folder)
    {
        string[] arguments = [Player, folder.FullName, Invariant($"{Stopwatch.GetTimestamp()}")];
        using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardOutput = true })!;
        var words = game.StandardOutput.ReadToEnd().Split(' ');
        if (words.Length != steps.Length) throw new InvalidOperationException($"The game did not start; its log is in {folder}.");
        return [.. words.Select(word => double.Parse(word, CultureInfo.InvariantCulture))];
    }

    static void Tell(string which, double[][] runs)
    {
        for (var step = 0; step < steps.Length; step++)
        {
            var seconds = runs.Select(run => run[step]).Order().ToList();
            Console.WriteLine(Invariant($"  {which,-14}{steps[step],-48}median {seconds[Rounds / 2]:0.00} s ({seconds[0]:0.00} to {seconds[^1]:0.00})"));
        }
    }
}
