namespace Velmorin.Client.Features;

/// <summary>One reel's way to its symbol: it speeds up, cruises, slows down a little too late, and bounces back. Offsets are in pixels.</summary>
public sealed class ReelSpin
{
    const float StartDuration = 0.25f, StopDuration = 0.65f, BounceBackDuration = 0.12f, BounceBackPixels = 24;

    static readonly SpeedProfile starting = new(EaseInOut), stopping = new(t => 1 - EaseInOut(t));

    readonly float from, startEnd, cruiseEnd, overshoot, cruiseDuration;

    /// <param name="loops">Whole turns at least; more when starting and stopping alone need a longer way.</param>
    /// <param name="speed">Symbols a second while it cruises.</param>
    public ReelSpin(float from, int target, int loops, float speed, int slotCount, float slotHeight)
    {
        var (cycle, maxSpeed) = (slotHeight * slotCount, Math.Max(1, slotHeight * speed));
        var bounce = Math.Min(BounceBackPixels, slotHeight * 0.45f);
        var (startWay, stopWay) = (maxSpeed * StartDuration * starting.Area, maxSpeed * StopDuration * stopping.Area);
        Final = from + cycle * loops + Wrapped(slotHeight * target - from, cycle);
        Final += cycle * Math.Max(0, MathF.Ceiling((startWay + stopWay - (Final + bounce - from)) / cycle));
        (this.from, startEnd, overshoot) = (from, from + startWay, Final + bounce);
        cruiseEnd = overshoot - stopWay;
        cruiseDuration = (cruiseEnd - startEnd) / maxSpeed;
    }

    public float Final { get; }

    /// <summary>When it turns back.</summary>
    public float StopTime => StartDuration + cruiseDuration + StopDuration;

    public float Duration => StopTime + BounceBackDuration;

    public static float Wrapped(float offset, float cycle) => Math.Clamp(offset - cycle * MathF.Floor(offset / cycle), 0, cycle);

    /// <returns>The speed as a share of the cruise's.</returns>
    public (float Offset, float Speed) At(float time)
    {
        if (time < StartDuration) return starting.Between(from, startEnd, time / StartDuration);
        if ((time -= StartDuration) < cruiseDuration) return (float.Lerp(startEnd, cruiseEnd, time / cruiseDuration), 1);
        if ((time -= cruiseDuration) < StopDuration) return stopping.Between(cruiseEnd, overshoot, time / StopDuration);
        return (float.Lerp(overshoot, Final, EaseInOut(Math.Min(1, (time - StopDuration) / BounceBackDuration))), 0);
    }

    static float EaseInOut(float t) => t * t * (3 - 2 * t);

    /// <summary>A curve of speed over time, and the way that it covers.</summary>
    sealed class SpeedProfile
    {
        const int Samples = 32;

        readonly float[] speed = new float[Samples + 1], cumulativeArea = new float[Samples + 1];

        public SpeedProfile(Func<float, float> curve)
        {
            for (var i = 0; i <= Samples; i++) speed[i] = Math.Max(0, curve((float)i / Samples));
            for (var i = 1; i <= Samples; i++) cumulativeArea[i] = cumulativeArea[i - 1] + (speed[i - 1] + speed[i]) / 2 / Samples;
        }

        public float Area => cumulativeArea[Samples];

        public (float Offset, float Speed) Between(float from, float to, float t) => (float.Lerp(from, to, Read(cumulativeArea, t) / Area), Read(speed, t));

        static float Read(float[] table, float t)
        {
            var place = Math.Clamp(t, 0, 1) * Samples;
            var index = Math.Min((int)place, Samples - 1);
            return float.Lerp(table[index], table[index + 1], place - index);
        }
    }
}
