using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.AgeVerification;

/// <summary>Waits for the outcome that the age-verification page hands back.</summary>
sealed class AgeVerificationFlow(PortalPlatform machine)
{
    readonly PendingResult<AgeVerificationResult> pending = new(
        machine, "[AgeVerificationFlow] Verification already in progress. Canceling previous.");

    readonly AgeVerificationDeepLinkParser links = new(new DeepLinkQueryParser(machine.Log));

    public Task<AgeVerificationResult> WaitForResultAsync(TimeSpan timeout, CancellationToken ct) =>
        pending.WaitAsync(timeout, ct);

    public bool HandleDeepLink(string deeplinkUrl) =>
        links.TryParse(deeplinkUrl, out var success) && Publish(new(success, deeplinkUrl));

    public bool HandlePostMessage(string json) =>
        AgeVerificationPostMessageParser.TryParse(json, out var success) && Publish(new(success, json));

    // An outcome is ours even when nothing waits for it any more.
    bool Publish(AgeVerificationResult result)
    {
        pending.TryComplete(result);
        return true;
    }
}
