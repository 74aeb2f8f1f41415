using System.Diagnostics;

namespace Velmorin.Benchmarks;

public static class Measure
{
    /// <summary>Prints how long one call takes on average, the first calls not counted, beside what it may take.</summary>
    public static void Microseconds(string what, double limit, int times, Action call)
    {
        for (var i = 0; i <= times / 4; i++) call();
        // The runtime makes its fast versions aside.
        Thread.Sleep(300);
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < times; i++) call();
        var average = Stopwatch.GetElapsedTime(start).TotalMicroseconds / times;
        Console.WriteLine($"  {what,-40} {average,12:0.0} µs of {limit:0}{(average > limit ? "  TOO SLOW" : "")}");
    }
}
