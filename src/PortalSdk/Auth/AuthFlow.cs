using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Auth;

/// <summary>Waits for the code that the login page hands back, by link or by message.</summary>
sealed class AuthFlow(PortalPlatform machine)
{
    readonly PendingResult<string> pending = new(
        machine, "[AuthFlow] Login already in progress. Canceling previous.");

    readonly AuthDeepLinkParser links = new(new DeepLinkQueryParser(machine.Log));
    readonly AuthPostMessageParser messages = new(machine.Log);

    /// <summary>Where the latest page comes back to. The code of an older one is of no use: it has another challenge.</summary>
    public string? WayBack { get; set; }

    public Task<string> WaitForResultAsync(TimeSpan timeout, CancellationToken ct) => pending.WaitAsync(timeout, ct);

    public bool HandleDeepLink(string deeplinkUrl) =>
        links.TryParse(deeplinkUrl, out var code) && (!deeplinkUrl.StartsWith(WayBack ?? "", StringComparison.Ordinal) || Publish(code));

    public bool HandlePostMessage(string json) => messages.TryParse(json, out var code) && Publish(code);

    // A login result is ours even when nothing waits for it any more.
    bool Publish(string code)
    {
        pending.TryComplete(code);
        return true;
    }
}
