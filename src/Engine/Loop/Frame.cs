namespace Velmorin.Engine;

/// <summary>
/// Waits that end inside the frame loop. All of them go on after the updates of a frame, in the order in which they were begun;
/// none ends inside the call that starts it.
/// </summary>
public sealed class Frame(Clocks clocks, Action<Exception> onError)
{
    readonly Waits updates = new(onError);
    readonly Waits lateUpdates = new(onError);
    readonly Waits ends = new(onError);

    /// <summary>Goes on in the next frame, or in the n-th.</summary>
    public Task Next(int frames = 1, CancellationToken token = default)
    {
        var due = clocks.FrameNumber + Math.Max(1, frames);
        return updates.Add(() => clocks.FrameNumber >= due, token);
    }

    public Task Next(CancellationToken token) => Next(1, token);

    /// <summary>Goes on when the time has passed, in the next frame at the earliest, also after 0 seconds.</summary>
    public Task Delay(double seconds, Clock clock = Clock.Game, CancellationToken token = default)
    {
        var due = clocks.Now(clock) + seconds;
        var started = clocks.FrameNumber;
        return updates.Add(() => clocks.FrameNumber > started && clocks.Now(clock) >= due - 1e-9, token);
    }

    public Task Delay(double seconds, CancellationToken token) => Delay(seconds, Clock.Game, token);

    /// <summary>Tests once a frame, first in the next pass; a caller that must not lose a frame tests before it waits.</summary>
    public Task Until(Func<bool> condition, CancellationToken token = default) => updates.Add(condition, token);

    /// <summary>Goes on after the late update of this frame, or of the next when that has passed.</summary>
    public Task LateUpdate(CancellationToken token = default) => lateUpdates.Add(null, token);

    /// <summary>Goes on when this frame has been drawn and its picture can be read.</summary>
    public Task End(CancellationToken token = default) => ends.Add(null, token);

    /// <summary>Waits at most so long. True when the task ended in time; otherwise it runs on.</summary>
    public async Task<bool> Within(double seconds, Task task, Clock clock = Clock.Game)
    {
        if (!task.IsCompleted)
        {
            using var stop = new CancellationTokenSource();
            await Task.WhenAny(task, Delay(seconds, clock, stop.Token));
            stop.Cancel();
        }
        if (!task.IsCompleted) return false;
        await task;
        return true;
    }

    internal void RunUpdates() => updates.Run();

    internal void RunLateUpdates() => lateUpdates.Run();

    internal void RunEnds() => ends.Run();

    internal void CancelAll()
    {
        updates.CancelAll();
        lateUpdates.CancelAll();
        ends.CancelAll();
    }

    sealed class Waits(Action<Exception> onError)
    {
        readonly List<Wait> waits = [];

        public Task Add(Func<bool>? condition, CancellationToken token)
        {
            if (token.IsCancellationRequested) return Task.FromCanceled(token);
            var wait = new Wait(condition);
            // Cancelling ends the wait inside the call; the entry itself leaves the list in the next pass.
            if (token.CanBeCanceled) wait.Registration = token.Register(static w => ((Wait)w!).TrySetCanceled(), wait);
            waits.Add(wait);
            return wait.Task;
        }

        /// <summary>Waits that are begun meanwhile belong to the next pass.</summary>
        public void Run()
        {
            var count = waits.Count;
            var kept = 0;
            for (var i = 0; i < count; i++)
            {
                var wait = waits[i];
                if (!wait.Task.IsCompleted && !Ends(wait)) waits[kept++] = wait;
            }
            if (kept < count) waits.RemoveRange(kept, count - kept);
        }

        bool Ends(Wait wait)
        {
            try
            {
                if (wait.Condition?.Invoke() == false) return false;
                wait.Registration.Unregister();
                wait.TrySetResult();
            }
            catch (Exception e)
            {
                if (!wait.TrySetException(e)) onError(e);
            }
            return true;
        }

        public void CancelAll()
        {
            foreach (var wait in waits.ToArray()) wait.TrySetCanceled();
        }
    }

    sealed class Wait(Func<bool>? condition) : TaskCompletionSource
    {
        public Func<bool>? Condition => condition;

        public CancellationTokenRegistration Registration;
    }
}
