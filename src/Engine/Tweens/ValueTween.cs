using System.Numerics;

namespace Velmorin.Engine;

/// <summary>A tween of one value.</summary>
public abstract class ValueTween : Tween
{
    readonly double duration, delay;
    readonly Ease ease;
    int cycles = 1, cycle;
    bool backAndForth, begun;

    private protected ValueTween(double seconds, Ease ease, double delay)
    {
        duration = Math.Max(0, seconds);
        this.delay = Math.Max(0, delay);
        this.ease = ease;
    }

    public override double Length => duration == 0 ? delay : IsEndless ? double.PositiveInfinity : delay + duration * cycles;

    bool IsEndless => cycles == int.MaxValue;

    /// <summary>Runs several times, for ever if no number is given; back and forth, or each time from the start.</summary>
    public ValueTween Repeat(int times = int.MaxValue, bool backAndForth = false)
    {
        MustBeNew();
        ArgumentOutOfRangeException.ThrowIfLessThan(times, 1);
        cycles = times;
        this.backAndForth = backAndForth;
        return this;
    }

    internal override void Rewind()
    {
        base.Rewind();
        cycle = 0;
    }

    private protected abstract void ReadStart();

    private protected abstract void Apply(float share);

    private protected override void OnSeek(double time)
    {
        if (time >= Length - Tolerance)
        {
            OnFinish();
            return;
        }
        time -= delay;
        if (time < 0) return;
        Begin();
        cycle = (int)(time / duration);
        Apply(ShareAt(time / duration - cycle));
    }

    private protected override void OnFinish()
    {
        IsOver = true;
        Begin();
        if (!IsEndless) cycle = cycles - 1;
        Apply(ShareAt(1));
        RunOnComplete();
    }

    void Begin()
    {
        if (begun) return;
        begun = true;
        ReadStart();
    }

    float ShareAt(double progress)
    {
        if (backAndForth && cycle % 2 == 1) progress = 1 - progress;
        return Easing.At(ease, progress);
    }
}

sealed class ValueTween<T>(Func<T> get, Action<T> set, T to, Func<T, T, float, T> mix, double seconds, Ease ease, double delay)
    : ValueTween(seconds, ease, delay) where T : struct
{
    T from;

    private protected override void ReadStart() => from = get();

    // The exact end value, free of rounding: others compare with it.
    private protected override void Apply(float share) => set(share == 1 ? to : mix(from, to, share));
}

sealed class ShakeTween(Func<Vector2> get, Action<Vector2> set, Vector2 strength, double seconds, double frequency, double delay)
    : ValueTween(seconds, Ease.Linear, delay)
{
    readonly double wholeAngle = Math.PI * frequency * seconds;
    Vector2 home;

    private protected override void ReadStart() => home = get();

    private protected override void Apply(float share)
    {
        // Axes swing at speeds of their own, or everything would move along one line.
        var angle = wholeAngle * share;
        var swing = new Vector2((float)Math.Sin(angle), (float)Math.Sin(angle * 1.31));
        set(share == 1 ? home : home + strength * swing * (1 - share));
    }
}
