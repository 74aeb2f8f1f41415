using System.Diagnostics;

namespace Velmorin.Benchmarks;

/// <summary>Times single frames, drawing included.</summary>
static class FrameTimes
{
    const double Limit = 1000 / 60d;

    /// <summary>Each frame counts with the shortest time of several games: what else the machine does is no part of it.</summary>
    const int Games = 6;

    /// <param name="play">Plays one game, and gives the frames of each thing that happens in it.</param>
    public static void Report(Func<ConfigService, IEnumerable<(string, double[])>> play)
    {
        var configs = ConfigLoader.Load(ContentFolder.Find().PathOf("sheets"));
        var games = Enumerable.Range(0, Games).SelectMany(_ => play(configs)).ToLookup(part => part.Item1, part => part.Item2);
        foreach (var runs in games)
        {
            var times = runs.Aggregate((best, run) => [.. best.Zip(run, Math.Min)]);
            var (median, worst) = (times.Order().ElementAt(times.Length / 2), times.Max());
            // A long frame that waits for a worker comes at another moment in each game: only this figure shows it.
            var worstOfBestGame = runs.Min(run => run.Max());
            Console.WriteLine(FormattableString.Invariant($"  {runs.Key}: median {median:0.0} ms, worst {worst:0.0} ms (frame {Array.IndexOf(times, worst) + 1}), ") +
                FormattableString.Invariant($"worst of the best game {worstOfBestGame:0.0} ms{(worst > Limit ? "  TOO SLOW" : "")}"));
        }
    }

    public static double[] Frames(HeadlessHost host, SKSurface surface, int count)
    {
        var times = new double[count];
        for (var i = 0; i < count; i++)
        {
            var start = Stopwatch.GetTimestamp();
            host.Game.Step(1 / 60d);
            host.Game.DrawChanges(surface.Canvas);
            host.Game.EndFrame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // As on a screen: frames must not outrun what is painted aside.
            if (times[i] < Limit) Thread.Sleep((int)(Limit - times[i]));
        }
        return times;
    }
}
