using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Purchase;

/// <summary>Waits for the outcome of one payment, which it knows by the game's transaction id.</summary>
public sealed class PurchaseFlow(PortalPlatform machine)
{
    readonly PendingResult<PaymentResult> pending = new(
        machine, "[PurchaseFlow] Purchase already in progress. Canceling previous.");

    readonly DeepLinkQueryParser queries = new(machine.Log);
    readonly PaymentPostMessageParser messages = new(machine.Log);

    string? activeTransactionId;

    /// <summary>A payment was made that nothing waits for: its wait has ended, or another one's began.</summary>
    public event Action? OnPaidLate;

    public Task<PaymentResult> WaitForResultAsync(string pid, TimeSpan timeout, CancellationToken ct)
    {
        activeTransactionId = pid;
        return pending.WaitAsync(timeout, ct);
    }

    /// <summary>Takes every payment outcome, also one that nothing waits for.</summary>
    public bool HandleDeepLink(string deeplinkUrl)
    {
        var query = queries.Parse(deeplinkUrl);
        if (!query.TryGetValue("success", out var success)
            || query.GetValueOrDefault("payment_id") is not { Length: > 0 } paymentId
            || query.GetValueOrDefault("game_transaction_id") is not { Length: > 0 } transactionId)
        {
            return false;
        }
        PublishIfMatches(new(DeepLinkQueryParser.IsTrue(success), paymentId, transactionId, deeplinkUrl));
        return true;
    }

    public bool HandlePostMessage(string json)
    {
        if (!messages.TryParse(json, out var success, out var paymentId, out var transactionId)) return false;
        PublishIfMatches(new(success, paymentId, transactionId, json));
        return true;
    }

    void PublishIfMatches(PaymentResult result)
    {
        if (string.IsNullOrEmpty(result.transaction_id)) return;
        var isAwaited = result.transaction_id == activeTransactionId && pending.TryComplete(result);
        if (!isAwaited && result.success) OnPaidLate?.Invoke();
    }
}
