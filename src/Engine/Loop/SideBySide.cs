using System.Runtime.ExceptionServices;

namespace Velmorin.Engine;

/// <summary>Work that a frame waits for, spread over the cores.</summary>
static class SideBySide
{
    /// <summary>
    /// Begins the parts in their order, and ends when all have ended, those after one that fails too. The caller works as well, and
    /// waits for no worker that has taken no part: busy workers make it slower, but never slower than alone.
    /// </summary>
    public static void For(int count, Action<int> part)
    {
        var (taken, left) = (0, count);
        var done = new TaskCompletionSource();
        Exception? failure = null;
        for (var workers = Math.Min(count, Environment.ProcessorCount) - 1; workers > 0; workers--) ThreadPool.UnsafeQueueUserWorkItem(_ => Work(), null);
        Work();
        if (count > 0) done.Task.Wait();
        if (failure is not null) ExceptionDispatchInfo.Throw(failure);

        void Work()
        {
            for (int next; (next = Interlocked.Increment(ref taken) - 1) < count;)
            {
                try
                {
                    part(next);
                }
                catch (Exception e)
                {
                    failure = e;
                }
                if (Interlocked.Decrement(ref left) == 0) done.SetResult();
            }
        }
    }
}
