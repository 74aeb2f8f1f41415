using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Browser;

/// <summary>
/// The one result that a flow waits for. The first of the result, the time limit, a cancellation and a newer wait
/// ends it; whatever comes later has no effect.
/// </summary>
/// <param name="replaced">The line for the log when a newer wait ends an older one.</param>
sealed class PendingResult<T>(PortalPlatform machine, string replaced)
{
    TaskCompletionSource<T>? source;

    public async Task<T> WaitAsync(TimeSpan timeout, CancellationToken ct)
    {
        if (source?.TrySetCanceled() == true) machine.Log.LogInformation("{Line}", replaced);
        var own = source = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        using var limit = new CancellationTokenSource(timeout, machine.Clock);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(ct, limit.Token);
        using var end = either.Token.Register(() => own.TrySetCanceled());
        return await own.Task;
    }

    public bool TryComplete(T result) => source?.TrySetResult(result) ?? false;
}
