using System.Diagnostics;
using System.Text.Json;
using static System.FormattableString;

namespace Velmorin.Benchmarks;

/// <summary>
/// The <see cref="WindowTour"/> in fresh processes, four minutes each: <c>tour [PROCESSES [PATTERN]]</c>. Every figure is the
/// median of the processes. Needs a display.
/// </summary>
static class TourBenchmark
{
    /// <summary>The first argument of the processes that play.</summary>
    public const string Player = "tour-player";

    static readonly Dictionary<Part, double> limits = new() { [Part.First] = 33, [Part.Later] = 16, [Part.Standing] = 6 };

    public static void Run(int processes = 3, string only = "")
    {
        var tours = Enumerable.Range(0, processes).Select(_ => InFreshProcess(only)).ToList();
        var visits = tours.SelectMany(tour => tour).ToList();
        Console.WriteLine($"  {"ms",-38}{"worst frame of first opening",-44}{"of a later one",-44}median at rest");
        foreach (var window in visits.Where(visit => visit.Part != Part.NotReached).GroupBy(visit => visit.Name))
            Console.WriteLine($"  {window.Key,-38}{string.Concat(limits.Keys.Select(part => Cell(window, part).PadRight(44)))}".TrimEnd());
        foreach (var (part, limit) in limits)
        {
            var figures = visits.Where(visit => visit.Part == part).GroupBy(visit => visit.Name).Select(runs => Typical(runs).Time).Order().ToList();
            if (figures.Count == 0) continue;
            var inEach = tours.Select(tour => tour.Count(visit => visit.Part == part && Figure(visit).Time > limit));
            Console.WriteLine(Invariant($"  {part}: {figures.Count(time => time > limit)} of {figures.Count} above {limit} ms ") +
                Invariant($"(in each process: {string.Join(", ", inEach)}); median {figures[figures.Count / 2]:0.0}, worst {figures[^1]:0.0}"));
        }
        foreach (var round in visits.Where(visit => visit.Part is Part.First or Part.Later).GroupBy(visit => visit.Part, visit => visit.Wait))
        {
            var waits = round.Order().ToList();
            Console.WriteLine(Invariant($"  {round.Key}: half begin to show within {waits[waits.Count / 2]:0} ms, nine of ten within {waits[waits.Count * 9 / 10]:0}"));
        }
        foreach (var missed in visits.Where(visit => visit.Part == Part.NotReached).DistinctBy(visit => visit.Name))
            Console.WriteLine($"  NOT REACHED: {missed.Name}: {missed.Why}");
    }

    /// <summary>Prints a line for each visit.</summary>
    public static void Play(string folder, string only)
    {
        var visits = new List<Visit>();
        DesktopGame.Play(new Arguments(Data: folder), (host, entry) => host.Game.Root.Life.Start(async () =>
        {
            try
            {
                var tour = new WindowTour(host, entry, visits.Add);
                await tour.Arrive();
                await tour.Round(isFirst: true, only);
                await tour.Round(isFirst: false, only);
            }
            finally
            {
                host.Quit();
            }
        }));
        foreach (var visit in visits) Console.WriteLine(JsonSerializer.Serialize(visit));
    }

    static List<Visit> InFreshProcess(string only)
    {
        var folder = WindowTour.NewDataFolder();
        using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Player, folder.FullName, only]) { RedirectStandardOutput = true })!;
        var lines = game.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).ToLookup(line => line.StartsWith('{'));
        folder.Delete(recursive: true);
        foreach (var line in lines[false]) Console.WriteLine(line);
        return [.. lines[true].Select(line => JsonSerializer.Deserialize<Visit>(line)!)];
    }

    static string Cell(IEnumerable<Visit> visits, Part part)
    {
        var runs = visits.Where(visit => visit.Part == part).ToList();
        if (runs.Count == 0) return "";
        var (time, compiling, collecting) = Typical(runs);
        return Invariant($"{time,5:0.0}{(time > limits[part] ? " SLOW" : "")}") + Share("compiling", compiling) + Share("collecting", collecting);

        static string Share(string what, double time) => time < 2 ? "" : Invariant($", {what} {time:0}");
    }

    static FrameCost Typical(IEnumerable<Visit> runs) => Median([.. runs.Select(Figure)]);

    static FrameCost Figure(Visit visit) => visit.Part == Part.Standing ? Median(visit.Frames) : visit.Frames.MaxBy(frame => frame.Time);

    static FrameCost Median(FrameCost[] frames) => frames.OrderBy(frame => frame.Time).ElementAt(frames.Length / 2);
}
