namespace Velmorin.PortalSdk.Tests.Support;

/// <summary>Time that passes only when the test says so.</summary>
sealed class ManualClock : TimeProvider
{
    readonly List<ManualTimer> timers = [];
    DateTimeOffset now = new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => now;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new ManualTimer(this, () => callback(state));
        timer.Change(dueTime, period);
        timers.Add(timer);
        return timer;
    }

    /// <summary>Moves on, runs what is due, and lets the loop take its turns.</summary>
    public async Task Pass(TimeSpan time)
    {
        now += time;
        foreach (var timer in timers.Where(t => t.Due <= now).ToArray()) timer.Fire();
        await FrameLoop.Settle();
    }

    public Task Pass(int milliseconds) => Pass(TimeSpan.FromMilliseconds(milliseconds));

    sealed class ManualTimer(ManualClock clock, Action callback) : ITimer
    {
        public DateTimeOffset? Due { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            Due = dueTime == Timeout.InfiniteTimeSpan ? null : clock.now + dueTime;
            return true;
        }

        public void Fire()
        {
            Due = null;
            callback();
        }

        public void Dispose() => Due = null;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
