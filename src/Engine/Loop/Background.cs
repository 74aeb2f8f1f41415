using System.Collections.Concurrent;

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

    readonly ConcurrentQueue<Action> urgent = new(), usual = new();

    /// <summary>Runs the work aside, then one of the two others on the game's thread.</summary>
    public void Run<T>(Func<T> work, Action<T> done, Action<Exception> failed)
    {
        if (inline) Attempt(work, done, failed)();
        else Queue(usual, () => mainQueue.Post(Attempt(work, done, failed)));
    }

    /// <summary>For what a frame will soon wait for: it doesn't queue up behind pictures that are yet to be decoded. Only a failure is told.</summary>
    internal void RunAhead(Action work, Action<Exception> failed) => Queue(urgent, () =>
    {
        try
        {
            work();
        }
        catch (Exception e)
        {
            mainQueue.Post(() => failed(e));
        }
    });

    /// <summary>Runs the work aside. Whoever awaits it goes on on the game's thread.</summary>
    public Task<T> Run<T>(Func<T> work)
    {
        var outcome = new TaskCompletionSource<T>();
        Run(work, outcome.SetResult, outcome.SetException);
        return outcome.Task;
    }

    /// <summary>Both kinds share the workers: with a thread on every core, the game's own and the desktop's would have to wait.</summary>
    void Queue(ConcurrentQueue<Action> queue, Action work)
    {
        queue.Enqueue(work);
        workers.StartNew(() =>
        {
            Action? next;
            // There is one for each call, but another worker may take it between the two looks.
            while (!urgent.TryDequeue(out next) && !usual.TryDequeue(out next)) Thread.Yield();
            next();
        });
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
