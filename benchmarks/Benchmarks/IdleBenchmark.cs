using System.Diagnostics;
using SDL;
using static System.FormattableString;
using static Velmorin.Client.Ui.MainChangeController;

namespace Velmorin.Benchmarks;

/// <summary>What the whole program, sound and server included, takes of one core while the veteran only looks. Needs a display.</summary>
static class IdleBenchmark
{
    const double SettlingSeconds = 4, SampleSeconds = 2;
    const int Samples = 5;

    public static void Run()
    {
        var folder = WindowTour.NewDataFolder();
        DesktopGame.Play(new Arguments(Data: folder.FullName), (host, entry) => host.Game.Root.Life.Start(async () =>
        {
            var (frame, tour) = (host.Game.Frame, new WindowTour(host, entry, _ => { }));
            await frame.Delay(SettlingSeconds, Clock.Real);
            await Tell("the title", frame);
            await tour.Arrive();
            await Visit<VillageMainUIWindow>(MainType.village, "the town");
            await Visit<HomeMainWindow>(MainType.home, "at home, one living figure");
            host.Quit();

            async Task Visit<T>(MainType tab, string screen)
            {
                var ui = entry.Loader.Scope!.Get<GameUi>();
                // Pop-ups come one after another, each in its own time.
                do
                {
                    await tour.CloseAllOverMainScreen();
                    await ui.MainScreens.Open(tab);
                    await frame.Delay(2, Clock.Real);
                }
                while (ui.Windows.LastOpenedWindow is not T);
                await Tell(screen, frame);
            }
        }));
        folder.Delete(recursive: true);
    }

    static async Task Tell(string screen, Frame frame)
    {
        var without = await Percent(frame, SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        var with = await Percent(frame, SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
        Console.WriteLine(Invariant($"  {screen,-28}{with,5:0.0} % of 15, without focus {without,4:0.0} % of 5"));
    }

    /// <summary>The median of the samples.</summary>
    static async Task<double> Percent(Frame frame, SDL_EventType focus)
    {
        Send(focus);
        await frame.Delay(SettlingSeconds, Clock.Real);
        var shares = new List<double>();
        while (shares.Count < Samples)
        {
            var (began, used) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
            await frame.Delay(SampleSeconds, Clock.Real);
            shares.Add((Environment.CpuUsage.TotalTime - used) / Stopwatch.GetElapsedTime(began));
        }
        return 100 * shares.Order().ElementAt(Samples / 2);
    }

    static unsafe void Send(SDL_EventType type)
    {
        var change = new SDL_Event { type = (uint)type };
        SDL3.SDL_PushEvent(&change);
    }
}
