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
        var all = new Dictionary<string, double[]>();
        for (var i = 0; i < Games; i++)
        {
            foreach (var (name, times) in play(configs))
                all[name] = all.TryGetValue(name, out var best) ? [.. best.Zip(times, Math.Min)] : times;
        }
        foreach (var (name, times) in all)
        {
            var worst = times.Max();
            Console.WriteLine(FormattableString.Invariant(
                $"  {name}: median {times.Order().ElementAt(times.Length / 2):0.0} ms, worst {worst:0.0} ms (frame {Array.IndexOf(times, worst) + 1}){(worst > Limit ? "  TOO SLOW" : "")}"));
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
