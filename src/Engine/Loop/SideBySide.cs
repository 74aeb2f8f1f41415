using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Velmorin.Engine;

/// <summary>Work that a frame waits for, spread over the cores.</summary>
static class SideBySide
{
    /// <summary>For threads of its own, one set a process. Those of the pool wake one after the other, and may all be decoding pictures.</summary>
    static readonly BlockingCollection<Action> calls = StartHelpers();

    /// <summary>
    /// Begins the parts in their order, and ends when all have ended, those after one that fails too. The caller works as well, and
    /// waits for no worker that has taken no part: busy workers make it slower, but never slower than alone.
    /// </summary>
    public static void For(int count, Action<int> part)
    {
        var (taken, left) = (0, count);
        var done = new TaskCompletionSource();
        Exception? failure = null;
        for (var workers = Math.Min(count, Environment.ProcessorCount) - 1; workers > 0; workers--) calls.Add(Work);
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

    static BlockingCollection<Action> StartHelpers()
    {
        var waiting = new BlockingCollection<Action>();
        for (var i = 1; i < Environment.ProcessorCount; i++) new Thread(Help) { IsBackground = true, Name = "Side by side" }.UnsafeStart();
        return waiting;

        void Help()
        {
            while (true) HelpOnce();
        }

        // A call of its own, so that a thread that waits holds nothing of its last work.
        [MethodImpl(MethodImplOptions.NoInlining)]
        void HelpOnce() => waiting.Take().Invoke();
    }
}
