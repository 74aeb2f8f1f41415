namespace Velmorin.PortalSdk.Browser;

/// <summary>
/// The one result that a flow waits for. The first of the result, the time limit, a cancellation and a newer wait
/// ends it; whatever comes later has no effect.
/// </summary>
sealed class PendingResult<T>(TimeProvider clock)
{
    TaskCompletionSource<T>? source;

    public bool IsWaiting => source is { Task.IsCompleted: false };

    public async Task<T> WaitAsync(TimeSpan timeout, CancellationToken ct)
    {
        source?.TrySetCanceled();
        var own = source = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        using var limit = new CancellationTokenSource(timeout, clock);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(ct, limit.Token);
        using var end = either.Token.Register(() => own.TrySetCanceled());
        return await own.Task;
    }

    public bool TryComplete(T result) => source?.TrySetResult(result) ?? false;
}
