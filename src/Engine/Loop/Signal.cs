using System.Runtime.CompilerServices;

namespace Velmorin.Engine.Loop;

/// <summary>
/// Something that happens once. Any number of callers wait for it, and all of them go on inside the call that sets it,
/// in the order in which they began to wait.
/// </summary>
public sealed class Signal
{
    readonly Signal<bool> inner = new();

    public bool IsSet => inner.IsSet;

    /// <summary>False when it was set or cancelled before.</summary>
    public bool Set() => inner.Set(true);

    /// <summary>Ends all waits with a cancellation.</summary>
    public bool Cancel() => inner.Cancel();

    public Task Wait(CancellationToken token = default) => inner.Wait(token);

    public TaskAwaiter GetAwaiter() => Wait().GetAwaiter();
}

/// <summary>A <see cref="Signal"/> that carries a value.</summary>
public sealed class Signal<T>
{
    // A completion source runs only its first continuation inside the call: so each waiter has its own.
    List<TaskCompletionSource<T>>? waiting = [];
    Task<T>? result;

    public bool IsSet => result is { IsCompletedSuccessfully: true };

    public bool Set(T value) => End(Task.FromResult(value), w => w.TrySetResult(value));

    public bool Cancel() => End(Task.FromCanceled<T>(new CancellationToken(true)), w => w.TrySetCanceled());

    public bool Fail(Exception error) => End(Task.FromException<T>(error), w => w.TrySetException(error));

    public Task<T> Wait(CancellationToken token = default)
    {
        if (result is not null) return result;
        if (token.IsCancellationRequested) return Task.FromCanceled<T>(token);
        var waiter = new TaskCompletionSource<T>();
        waiting!.Add(waiter);
        if (token.CanBeCanceled)
        {
            var registration = token.Register(() =>
            {
                waiting?.Remove(waiter);
                waiter.TrySetCanceled(token);
            });
            waiter.Task.ContinueWith(static (_, r) => ((CancellationTokenRegistration)r!).Unregister(), registration,
                CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
        }
        return waiter.Task;
    }

    public TaskAwaiter<T> GetAwaiter() => Wait().GetAwaiter();

    bool End(Task<T> outcome, Action<TaskCompletionSource<T>> complete)
    {
        if (result is not null) return false;
        result = outcome;
        var all = waiting!;
        waiting = null;
        foreach (var waiter in all) complete(waiter);
        return true;
    }
}
