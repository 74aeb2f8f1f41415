namespace Velmorin.Engine;

/// <summary>Several tweens, pauses and callbacks on one time line. A sequence may be a part of another one.</summary>
public sealed class TweenSequence : Tween
{
    readonly List<(double Start, Tween Tween)> parts = [];
    double length, lastStart;
    int cycles = 1, cycle;

    public override double Length => length == 0 ? 0 : IsEndless ? double.PositiveInfinity : length * cycles;

    bool IsEndless => cycles == int.MaxValue;

    /// <summary>Adds it after everything that is there.</summary>
    public TweenSequence Chain(Tween tween)
    {
        lastStart = length;
        return Insert(length, tween);
    }

    /// <summary>Adds it beside the last chained part: both start at the same time.</summary>
    public TweenSequence Together(Tween tween) => Insert(lastStart, tween);

    /// <summary>Adds it at a time of the sequence.</summary>
    public TweenSequence Insert(double time, Tween tween)
    {
        MustBeNew();
        ArgumentOutOfRangeException.ThrowIfNegative(time);
        if (double.IsInfinity(tween.Length)) throw new ArgumentException("An endless tween has no place in a sequence.", nameof(tween));
        tween.JoinSequence(this);
        // What starts at the same time runs in the order of adding.
        var place = parts.Count;
        while (place > 0 && parts[place - 1].Start > time) place--;
        parts.Insert(place, (time, tween));
        length = Math.Max(length, time + tween.Length);
        return this;
    }

    /// <summary>Waits after everything that is there.</summary>
    public TweenSequence Pause(double seconds)
    {
        MustBeNew();
        lastStart = length;
        length += Math.Max(0, seconds);
        return this;
    }

    /// <summary>Runs the callback after everything that is there.</summary>
    public TweenSequence Call(Action callback) => Chain(new TweenSequence().OnComplete(callback));

    /// <summary>Runs the callback at a time of the sequence.</summary>
    public TweenSequence CallAt(double time, Action callback) => Insert(time, new TweenSequence().OnComplete(callback));

    /// <summary>Runs several times from the start, for ever if no number is given.</summary>
    public TweenSequence Repeat(int times = int.MaxValue)
    {
        MustBeNew();
        ArgumentOutOfRangeException.ThrowIfLessThan(times, 1);
        cycles = times;
        return this;
    }

    internal override void Rewind()
    {
        base.Rewind();
        cycle = 0;
        RewindParts();
    }

    private protected override void OnSeek(double time)
    {
        while (time >= (cycle + 1) * length - Tolerance)
        {
            FinishCycle(isLast: length == 0 && IsEndless);
            if (IsOver || IsStopped) return;
        }
        var now = time - cycle * length;
        foreach (var (start, tween) in parts)
        {
            if (start > now + Tolerance) return;
            tween.Seek(now - start);
            // A callback may have stopped or completed everything.
            if (IsOver || IsStopped) return;
        }
    }

    private protected override void OnFinish()
    {
        while (!IsOver && !IsStopped) FinishCycle(isLast: IsEndless);
    }

    void FinishCycle(bool isLast)
    {
        foreach (var (_, tween) in parts)
        {
            tween.Finish();
            if (IsOver || IsStopped) return;
        }
        cycle++;
        if (isLast || cycle == cycles)
        {
            IsOver = true;
            RunOnComplete();
        }
        else RewindParts();
    }

    void RewindParts()
    {
        foreach (var (_, tween) in parts) tween.Rewind();
    }
}
