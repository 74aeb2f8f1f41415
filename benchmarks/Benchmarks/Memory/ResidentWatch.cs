namespace Velmorin.Benchmarks;

/// <summary>Reads the resident memory of the process ten times a second, as the system counts it: mapped libraries too.</summary>
sealed class ResidentWatch : IDisposable
{
    readonly List<long> readings = [];
    readonly Timer timer;

    public ResidentWatch() => timer = new Timer(_ => Read(), null, 0, 100);

    /// <summary>What was read since the last call.</summary>
    public string Tell(long? limit = null)
    {
        Read();
        lock (readings)
        {
            long[] sorted = [.. readings.Order()];
            var above = sorted.Count(reading => reading >= limit);
            readings.Clear();
            return $"least {sorted[0]}, median {sorted[sorted.Length / 2]}, most {sorted[^1]} MB (managed {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20})"
                + (above > 0 ? $"  ABOVE {limit} in {above} of {sorted.Length} readings" : "");
        }
    }

    public void Dispose() => timer.Dispose();

    void Read()
    {
        lock (readings) readings.Add(Environment.WorkingSet >> 20);
    }
}
