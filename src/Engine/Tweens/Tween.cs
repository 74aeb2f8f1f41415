using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// A change over time. Make one with <see cref="To(Func{float}, Action{float}, float, double, Ease, double)"/> and its
/// like, join several in a <see cref="TweenSequence"/>, and start it with <see cref="TweenPlayer.Play"/>.
/// </summary>
/// <remarks>
/// Stopping leaves everything where it is and runs no callback; completing jumps to the end and runs every callback
/// inside the call. Whoever awaits the tween goes on in both cases.
/// </remarks>
public abstract class Tween
{
    /// <summary>Clock steps add up with rounding: what is due within a microsecond is due.</summary>
    private protected const double Tolerance = 1e-6;

    enum State { New, InSequence, Running, Completed, Stopped }

    State state;
    TweenSequence? sequence;
    Action? onComplete;
    Signal? ended;

    /// <summary>Tweens the value from where it is when the tween's turn comes.</summary>
    public static ValueTween To(Func<float> get, Action<float> set, float to, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        new ValueTween<float>(get, set, to, float.Lerp, seconds, ease, delay);

    /// <inheritdoc cref="To(Func{float}, Action{float}, float, double, Ease, double)"/>
    public static ValueTween To(Func<Vector2> get, Action<Vector2> set, Vector2 to, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        new ValueTween<Vector2>(get, set, to, Vector2.Lerp, seconds, ease, delay);

    /// <inheritdoc cref="To(Func{float}, Action{float}, float, double, Ease, double)"/>
    public static ValueTween To(Func<SKColor> get, Action<SKColor> set, SKColor to, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        new ValueTween<SKColor>(get, set, to, Mix, seconds, ease, delay);

    /// <summary>Tweens a value from a given start.</summary>
    public static ValueTween Between(float from, float to, Action<float> set, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        To(() => from, set, to, seconds, ease, delay);

    /// <inheritdoc cref="Between(float, float, Action{float}, double, Ease, double)"/>
    public static ValueTween Between(Vector2 from, Vector2 to, Action<Vector2> set, double seconds, Ease ease = Ease.Default, double delay = 0) =>
        To(() => from, set, to, seconds, ease, delay);

    /// <summary>Throws the value about its place in smaller and smaller strokes; it ends where it began.</summary>
    /// <param name="strength">The widest stroke per axis.</param>
    /// <param name="frequency">Strokes a second.</param>
    public static ValueTween Shake(Func<Vector2> get, Action<Vector2> set, Vector2 strength, double seconds, double frequency = 10, double delay = 0) =>
        new ShakeTween(get, set, strength, seconds, frequency, delay);

    /// <summary>Seconds from start to end with delays and all cycles; infinite when it repeats for ever.</summary>
    public abstract double Length { get; }

    /// <summary>Whether it was started and has neither ended nor been stopped.</summary>
    public bool IsRunning => state == State.Running;

    /// <summary>Whether it follows real time, whatever the speed of the game.</summary>
    public bool IsUnscaled { get; private set; }

    /// <summary>Runs on real time, whatever the speed of the game. In a sequence the sequence's own clock counts.</summary>
    public Tween Unscaled()
    {
        MustBeNew();
        IsUnscaled = true;
        return this;
    }

    /// <summary>Adds a callback for the end: the natural one or <see cref="Complete"/>, never <see cref="Stop"/>.</summary>
    public Tween OnComplete(Action callback)
    {
        onComplete += callback;
        return this;
    }

    /// <summary>Ends it where it is: no later step, no callback.</summary>
    public void Stop()
    {
        MustBeOwnMaster();
        if (state == State.Running) End(State.Stopped);
    }

    /// <summary>Jumps to the end; every callback that is still due has run when this returns.</summary>
    public void Complete()
    {
        MustBeOwnMaster();
        if (state != State.Running) return;
        try
        {
            Finish();
        }
        finally
        {
            if (state == State.Running) End(State.Completed);
        }
    }

    /// <summary>Ends inside the call that completes or stops the tween. Cancelling ends the wait, not the tween.</summary>
    public Task Ended(CancellationToken token = default)
    {
        MustBeOwnMaster();
        if (state == State.New) throw new InvalidOperationException("The tween was never started.");
        return IsRunning ? (ended ??= new Signal()).Wait(token) : Task.CompletedTask;
    }

    public TaskAwaiter GetAwaiter() => Ended().GetAwaiter();

    /// <summary>The node that it lives with, see <see cref="NodeTweens.For"/>.</summary>
    internal Node? Owner { get; set; }

    internal double StartedAt { get; private set; }

    /// <summary>All its values and callbacks are done.</summary>
    internal bool IsOver { get; private protected set; }

    internal void Start(double now)
    {
        MustBeNew();
        state = State.Running;
        StartedAt = now;
        Step(now);
    }

    internal void Step(double now)
    {
        if (state != State.Running) return;
        try
        {
            Seek(now - StartedAt);
        }
        catch
        {
            if (state == State.Running) End(State.Stopped);
            throw;
        }
        if (IsOver && state == State.Running) End(State.Completed);
    }

    internal void JoinSequence(TweenSequence owner)
    {
        MustBeNew();
        state = State.InSequence;
        sequence = owner;
    }

    /// <summary>Goes to a moment, counted from the tween's own start. Times only grow.</summary>
    internal void Seek(double time)
    {
        if (StillWanted()) OnSeek(time);
    }

    /// <summary>Goes to the end; of the running cycle when it repeats for ever.</summary>
    internal void Finish()
    {
        if (StillWanted()) OnFinish();
    }

    /// <summary>Makes ready for the next cycle of the sequence around it.</summary>
    internal virtual void Rewind() => IsOver = false;

    private protected abstract void OnSeek(double time);

    private protected abstract void OnFinish();

    /// <summary>True once it or the sequence around it was stopped: nothing more may happen, also in the middle of a step.</summary>
    private protected bool IsStopped => state == State.Stopped || sequence is { IsStopped: true };

    private protected void MustBeNew()
    {
        if (state != State.New) throw new InvalidOperationException("The tween has been started or belongs to a sequence.");
    }

    private protected void RunOnComplete()
    {
        if (!IsStopped) onComplete?.Invoke();
    }

    bool StillWanted()
    {
        if (Owner is { IsDestroyed: true }) IsOver = true;
        return !IsOver;
    }

    void MustBeOwnMaster()
    {
        if (state == State.InSequence) throw new InvalidOperationException("The tween belongs to a sequence: use that.");
    }

    void End(State how)
    {
        state = how;
        ended?.Set();
    }

    static SKColor Mix(SKColor from, SKColor to, float share)
    {
        byte Channel(byte a, byte b) => (byte)Math.Clamp(MathF.Round(float.Lerp(a, b, share)), 0, 255);
        return new SKColor(Channel(from.Red, to.Red), Channel(from.Green, to.Green), Channel(from.Blue, to.Blue), Channel(from.Alpha, to.Alpha));
    }
}
