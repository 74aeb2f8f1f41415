namespace Velmorin.Engine;

/// <summary>Which time a wait or an animation follows.</summary>
public enum Clock
{
    /// <summary>Sum of the frame steps times <see cref="Clocks.TimeScale"/>; a long frame counts as a short one.</summary>
    Game,

    /// <summary>The real length of the frames, neither scaled nor capped.</summary>
    Real,
}

/// <summary>The times of one game. Everything that asks "how late is it" asks here, so that a test can decide.</summary>
public sealed class Clocks(TimeProvider time)
{
    /// <summary>A frame that took longer (a window was dragged, the machine slept) moves the game by this much only.</summary>
    const double LongestStep = 0.1;

    /// <summary>A little less than a thirtieth of a second, so that an uneven frame doesn't skip a beat.</summary>
    const double ShortestBeat = 0.03;

    /// <summary>A little more than a frame of a screen with 120 pictures a second.</summary>
    const double ShortestBeatOnGpu = 0.009;

    /// <summary>The time of day. Rules, portal and server get this same one.</summary>
    public TimeProvider Time => time;

    /// <summary>Seconds of game time since the start.</summary>
    public double Game { get; private set; }

    /// <summary>
    /// The game's time, for small movements that never end. A GPU moves them with each picture, on fast screens with every second or
    /// third. For a processor it goes in steps of two frames or more: all things move in the same frames, and those between need no drawing.
    /// </summary>
    public double Beat { get; private set; }

    /// <summary>Real seconds since the start.</summary>
    public double Real { get; private set; }

    /// <summary>Game seconds that the current frame advances by.</summary>
    public double GameStep { get; private set; }

    /// <summary>Real seconds since the last frame.</summary>
    public double RealStep { get; private set; }

    public double TimeScale { get; set; } = 1;

    public long FrameNumber { get; private set; }

    public DateTime UtcNow => time.GetUtcNow().UtcDateTime;

    public double Now(Clock clock) => clock == Clock.Game ? Game : Real;

    internal void Advance(double realSeconds, bool hasGpu)
    {
        RealStep = realSeconds;
        GameStep = Math.Min(realSeconds, LongestStep) * TimeScale;
        Real += RealStep;
        Game += GameStep;
        if (Game - Beat >= (hasGpu ? ShortestBeatOnGpu : ShortestBeat)) Beat = Game;
        FrameNumber++;
    }
}
