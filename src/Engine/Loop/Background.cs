namespace Velmorin.Engine;

/// <summary>
/// Work that would hold up a frame: decoding, drawing into pictures, reading files. It runs on worker threads and its outcome
/// comes back to the game's thread. In a test it runs inside the call, so that every run is the same.
/// </summary>
public sealed class Background(MainQueue mainQueue, bool inline)
{
    /// <summary>Some cores stay free for the frames: a window that opens asks for dozens of pictures at once.</summary>
    readonly TaskFactory workers =
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(2, Environment.ProcessorCount * 3 / 4)).ConcurrentScheduler);

    /// <summary>Runs the work aside, then one of the two others on the game's thread.</summary>
    public void Run<T>(Func<T> work, Action<T> done, Action<Exception> failed)
    {
        if (inline) Attempt(work, done, failed)();
        else workers.StartNew(() => mainQueue.Post(Attempt(work, done, failed)));
    }

    /// <summary>For what a frame will soon wait for: it doesn't queue up behind pictures that are being decoded. Only a failure is told.</summary>
    internal void RunAhead(Action work, Action<Exception> failed) =>
        Task.Run(work).ContinueWith(ended => mainQueue.Post(() => failed(ended.Exception!.GetBaseException())), TaskContinuationOptions.OnlyOnFaulted);

    /// <summary>Runs the work aside. Whoever awaits it goes on on the game's thread.</summary>
    public Task<T> Run<T>(Func<T> work)
    {
        var outcome = new TaskCompletionSource<T>();
        Run(work, outcome.SetResult, outcome.SetException);
        return outcome.Task;
    }

    static Action Attempt<T>(Func<T> work, Action<T> done, Action<Exception> failed)
    {
        try
        {
            var result = work();
            return () => done(result);
        }
        catch (Exception e)
        {
            return () => failed(e);
        }
    }
}
