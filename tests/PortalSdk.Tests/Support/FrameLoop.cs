using System.Collections.Concurrent;

namespace Velmorin.PortalSdk.Tests.Support;

/// <summary>One thread whose awaits go on in its own loop, as in the game: a blocking wait would never end.</summary>
sealed class FrameLoop : SynchronizationContext
{
    static readonly TimeSpan longestPause = TimeSpan.FromSeconds(30);

    readonly BlockingCollection<(SendOrPostCallback Work, object? State)> queue = [];

    public static void Run(Func<Task> test)
    {
        var before = Current;
        var loop = new FrameLoop();
        SetSynchronizationContext(loop);
        try
        {
            var running = test();
            running.ContinueWith(_ => loop.queue.CompleteAdding(), TaskScheduler.Default);
            while (loop.queue.TryTake(out var turn, longestPause)) turn.Work(turn.State);
            if (!running.IsCompleted) throw new TimeoutException("The test waits for something that never comes.");
            running.GetAwaiter().GetResult();
        }
        finally
        {
            SetSynchronizationContext(before);
        }
    }

    /// <summary>Lets everything run that waits for nothing but its turn.</summary>
    public static async Task Settle()
    {
        for (var turn = 0; turn < 50; turn++) await Task.Yield();
    }

    public override void Post(SendOrPostCallback work, object? state)
    {
        try
        {
            queue.Add((work, state));
        }
        catch (InvalidOperationException)
        {
            // The test is over.
        }
    }
}
