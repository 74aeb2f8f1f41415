using Microsoft.Extensions.Time.Testing;

namespace Velmorin.PortalSdk.Tests.Support;

/// <summary>Time that passes only when the test says so.</summary>
sealed class ManualClock() : FakeTimeProvider(new DateTimeOffset(2026, 3, 1, 12, 0, 0, TimeSpan.Zero))
{
    /// <summary>Moves on, runs what is due, and lets the loop take its turns.</summary>
    public Task Pass(TimeSpan time)
    {
        Advance(time);
        return FrameLoop.Settle();
    }

    public Task Pass(int milliseconds) => Pass(TimeSpan.FromMilliseconds(milliseconds));
}
