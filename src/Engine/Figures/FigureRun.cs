namespace Velmorin.Engine;

/// <summary>One animation that a figure was told to play.</summary>
public sealed class FigureRun
{
    readonly FigureAnimation motion;
    readonly FigureAnimation rest;

    internal FigureRun(string animation, bool loop, float mix, float delay, FigureAnimation motion, FigureExpression? face, FigureAnimation rest)
    {
        Animation = animation;
        Loop = loop;
        Mix = mix;
        Delay = delay;
        Face = face;
        this.motion = motion;
        this.rest = rest;
    }

    public string Animation { get; }
    public bool Loop { get; }

    /// <summary>Seconds of one pass.</summary>
    public float Duration => motion.Duration;

    /// <summary>Seconds since the start, over all passes. May be set: the figure shows that moment from its next update on.</summary>
    public float TrackTime { get; set; }

    /// <summary>
    /// Set by whichever comes first: the end of a pass, another animation, or cleared tracks. Whoever waits goes on inside
    /// the call that does it.
    /// </summary>
    public Signal Over { get; } = new();

    /// <summary>Raised at the end of each pass.</summary>
    public event Action? Completed;

    internal float Mix { get; }
    internal float Delay { get; }
    internal FigureExpression? Face { get; }

    /// <summary>A gesture is made once, even in a loop: then the figure stands and breathes.</summary>
    internal bool Rests => Loop && !motion.Loops && TrackTime >= Duration;

    /// <summary>Only breathing and blinking, with whatever face.</summary>
    internal bool IsCalm => Rests || motion == rest;

    /// <summary>The time that the picture shows: a single pass stays at its end.</summary>
    internal float Moment(float time) => Loop ? time : Math.Min(time, Duration);

    /// <summary>Passes that are through at this time.</summary>
    internal int Passes(float time) => Loop && motion.Loops ? (int)(time / Duration) : time >= Duration ? 1 : 0;

    internal void Apply(FigurePose pose, float idleStart)
    {
        if (Rests) rest.Apply(pose, (TrackTime - Duration) % rest.Duration);
        else if (motion == rest && Loop) motion.Apply(pose, (TrackTime + idleStart) % Duration);
        else motion.Apply(pose, Loop && motion.Loops ? TrackTime % Duration : Moment(TrackTime));
    }

    internal void Complete()
    {
        Completed?.Invoke();
        Over.Set();
    }
}
