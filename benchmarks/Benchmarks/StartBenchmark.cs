using System.Diagnostics;
using Velmorin.Client.Start;

namespace Velmorin.Benchmarks;

/// <summary>
/// The program itself in a real window, on a new data folder. It counts from the start of the process, so it comes before all
/// others. Needs a display.
/// </summary>
static class StartBenchmark
{
    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("start");
        try
        {
            DesktopGame.Play(new Arguments(Data: folder.FullName), (host, entry) => host.Game.Root.Life.Start(() => Play(host, entry)));
        }
        catch (NoDisplayException e)
        {
            Console.WriteLine($"  {e.Message}");
        }
        folder.Delete(recursive: true);
    }

    static async Task Play(DesktopHost host, GameEntryPoint entry)
    {
        const string start = "LoadingScreenUIWindow/startGameButton";
        var (game, began) = (host.Game, Process.GetCurrentProcess().StartTime);
        await game.Frame.End();
        Tell("the title's first frame", "of 0.60");
        await game.Frame.Until(() => game.Root.Find(start) is not null || entry.Loader.Overlay.Active);
        await game.Frame.End();
        Tell("the start button", "");

        // As long as a quick player takes to find it.
        await game.Frame.Delay(1, Clock.Real);
        began = DateTime.Now;
        (game.Root.Find(start) as UIButton)?.Click();
        await game.Frame.Until(() => entry.Loader.IsGameStarted || entry.Loader.Overlay.Active);
        await game.Frame.End();
        Tell(entry.Loader.IsGameStarted ? "from pressing it, the first screen" : "AN ERROR", "of 1.00");
        host.Quit();

        void Tell(string what, string target) =>
            Console.WriteLine(FormattableString.Invariant($"  {what} after {(DateTime.Now - began).TotalSeconds:0.00} s {target}"));
    }
}
