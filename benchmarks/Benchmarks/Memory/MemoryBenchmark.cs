using System.Diagnostics;
using Velmorin.Client.Start;
using static System.FormattableString;

namespace Velmorin.Benchmarks;

/// <summary>
/// The resident memory of the program itself, with its server, in a real window: <c>memory [MINUTES [HASTE]]</c>. The veteran drags and zooms
/// the town, opens every window, and leaves the game to a monkey for an hour. Needs a display.
/// </summary>
static class MemoryBenchmark
{
    /// <summary>The first argument of the process that plays.</summary>
    public const string Player = "memory-player";

    /// <summary>So many times faster the game's time runs under the monkey; 1 plays a real hour.</summary>
    public const int Haste = 4;

    const int TownLimit = 300, Limit = 450;
    const int MinutesALine = 5;

    static readonly Vector2 middle = new(960, 560);

    public static void Run(int minutes = 60, int haste = Haste)
    {
        var folder = WindowTour.NewDataFolder();
        using var game = Process.Start(Environment.ProcessPath!, [Player, folder.FullName, $"{minutes}", $"{haste}"]);
        game.WaitForExit();
        folder.Delete(recursive: true);
    }

    public static void Play(string folder, int minutes, int haste)
    {
        // Before any other thread, as in the program itself.
        NativeHeap.Prepare();
        using var resident = new ResidentWatch();
        DesktopGame.Play(new Arguments(Data: folder), (host, entry) => host.Game.Root.Life.Start(async () =>
        {
            try
            {
                await Play(host, entry, resident, minutes, haste);
            }
            finally
            {
                host.Quit();
            }
        }));
    }

    static async Task Play(DesktopHost host, GameEntryPoint entry, ResidentWatch resident, int minutes, int haste)
    {
        var (game, opened) = (host.Game, 0);
        var monkey = new WindowMonkey(game, entry);
        var tour = new WindowTour(host, entry, visit => opened += visit.Part == Part.First ? 1 : 0);
        host.Browser = monkey;

        await tour.Arrive();
        await entry.Loader.Scope!.Get<MainScreens>().Open(MainChangeController.MainType.village);
        await game.Frame.Delay(1, Clock.Real);
        Tell("from the start into the town", null);
        await Town(host, entry.Loader.Scope!.Get<Player>());
        Tell("the town, dragged and zoomed", TownLimit);
        if (minutes == 0) return;

        await tour.Round(isFirst: true);
        Tell($"while {opened} windows open", Limit);

        // The game's time hurries by steps between the drawn frames; the time of day doesn't.
        host.FrameEnded += _ =>
        {
            if (haste == 1) return;
            game.Step((haste - 1) / 60d);
            game.EndFrame();
        };
        for (var played = MinutesALine; played <= minutes; played += MinutesALine)
        {
            await monkey.Play(TimeSpan.FromMinutes(MinutesALine));
            Tell($"the monkey, to minute {played}", Limit);
        }
        Console.WriteLine($"  the monkey: {monkey.Steps} steps in {monkey.Seen.Count} windows, {monkey.Reloads} reloads");

        void Tell(string what, int? limit) => Console.WriteLine($"  {what}: {resident.Tell(limit)}");
    }

    static async Task Town(DesktopHost host, Player player)
    {
        var (game, watch, times) = (host.Game, new FrameWatch(host), new List<double>());
        // From the whole island to as close as it goes, and back.
        foreach (var notches in new[] { -8, 2, 2, 2, 4, -3, -3, -8, 3 })
        {
            times.AddRange((await watch.Frames(90, () => Drag(notches))).Select(frame => frame.Time));
        }
        times.Sort();
        Console.WriteLine(Invariant($"  {player.Profile.Village.Buildings.Count} buildings, {times.Count} frames: median {times[times.Count / 2]:0.0} ms, ") +
            Invariant($"worst {times[^1]:0.0} ms, {times.Count(time => time > 16)} above 16"));

        async Task Drag(int notches)
        {
            game.Input.WheelTurned(middle, notches);
            await game.Frame.Delay(0.4, Clock.Real);
            game.Input.PointerPressed(middle);
            for (var step = 1; step <= 90; step++)
            {
                await game.Frame.Next();
                var (sin, cos) = MathF.SinCos(step * MathF.Tau / 90);
                game.Input.PointerMoved(middle + new Vector2(800 * sin, 220 * (1 - cos) * Math.Sign(notches)));
            }
            game.Input.PointerReleased(middle);
        }
    }
}
