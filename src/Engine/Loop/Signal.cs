using System.Runtime.CompilerServices;

namespace Velmorin.Engine;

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

    /// <summary>Ends all waiting with a cancellation.</summary>
    public bool Cancel() => inner.Cancel();

    public Task Wait(CancellationToken token = default) => inner.Wait(token);

    public TaskAwaiter GetAwaiter() => Wait().GetAwaiter();
}

/// <summary>A <see cref="Signal"/> that carries a value.</summary>
public sealed class Signal<T>
{
    // A completion source runs only its first continuation inside the call: so each wait has its own.
    List<Waiter>? waiting = [];
    Task<T>? result;

    public bool IsSet => result is { IsCompletedSuccessfully: true };

    public bool Set(T value) => End(Task.FromResult(value), waiter => waiter.TrySetResult(value));

    public bool Cancel() => End(Task.FromCanceled<T>(new CancellationToken(true)), static waiter => waiter.TrySetCanceled());

    public bool Fail(Exception error) => End(Task.FromException<T>(error), waiter => waiter.TrySetException(error));

    public Task<T> Wait(CancellationToken token = default)
    {
        if (result is not null) return result;
        if (token.IsCancellationRequested) return Task.FromCanceled<T>(token);
        var waiter = new Waiter();
        waiting!.Add(waiter);
        if (token.CanBeCanceled)
        {
            waiter.Registration = token.Register(() =>
            {
                waiting?.Remove(waiter);
                waiter.TrySetCanceled(token);
            });
        }
        return waiter.Task;
    }

    public TaskAwaiter<T> GetAwaiter() => Wait().GetAwaiter();

    bool End(Task<T> outcome, Action<Waiter> end)
    {
        if (result is not null) return false;
        result = outcome;
        var all = waiting!;
        waiting = null;
        foreach (var waiter in all)
        {
            waiter.Registration.Unregister();
            end(waiter);
        }
        return true;
    }

    sealed class Waiter : TaskCompletionSource<T>
    {
        public CancellationTokenRegistration Registration;
    }
}
