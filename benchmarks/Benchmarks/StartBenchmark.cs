using System.Diagnostics;
using Velmorin.Client.Start;

namespace Velmorin.Benchmarks;

/// <summary>From the start of the process to the first frame in a real window, so it comes before all others. Needs a display.</summary>
static class StartBenchmark
{
    public static void Run()
    {
        using var host = Open();
        if (host is null) return;
        FirstScreen.Show(host.Game, new PlayerPrefsWrapper(new MemoryStore()));
        host.Game.Root.Life.Start(async () =>
        {
            await host.Game.Frame.End();
            var taken = DateTime.Now - Process.GetCurrentProcess().StartTime;
            Console.WriteLine(FormattableString.Invariant($"  first frame after {taken.TotalSeconds:0.00} s of 0.70"));
            host.Quit();
        });
        host.Run();
    }

    static DesktopHost? Open()
    {
        try
        {
            return new DesktopHost(new DesktopOptions("Velmorin"));
        }
        catch (NoDisplayException e)
        {
            Console.WriteLine($"  {e.Message}");
            return null;
        }
    }
}
