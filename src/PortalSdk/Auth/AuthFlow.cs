using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Auth;

/// <summary>Waits for the code that the login page hands back, by link or by message.</summary>
sealed class AuthFlow(PortalPlatform machine)
{
    readonly PendingResult<AuthCode> pending = new(
        machine, "[AuthFlow] Login already in progress. Canceling previous.");

    readonly AuthDeepLinkParser links = new(new DeepLinkQueryParser(machine.Log));
    readonly AuthPostMessageParser messages = new(machine.Log);

    // By where a page comes back to: the player may finish an older one.
    readonly Dictionary<string, string> verifiers = [];
    string latestVerifier = "";

    /// <summary>Gives the challenge for a page that is about to open.</summary>
    /// <param name="wayBack">Null where the system delivers links.</param>
    public string Begin(string? wayBack = null)
    {
        latestVerifier = PkceUtils.GenerateCodeVerifier();
        if (wayBack is not null) verifiers[wayBack] = latestVerifier;
        return PkceUtils.GenerateCodeChallenge(latestVerifier);
    }

    public Task<AuthCode> WaitForResultAsync(TimeSpan timeout, CancellationToken ct) => pending.WaitAsync(timeout, ct);

    public bool HandleDeepLink(string deeplinkUrl) => links.TryParse(deeplinkUrl, out var code)
        && Publish(new(code, verifiers.GetValueOrDefault(deeplinkUrl.Split('?')[0], latestVerifier)));

    public bool HandlePostMessage(string json) => messages.TryParse(json, out var code) && Publish(new(code, latestVerifier));

    // A login result is ours even when nothing waits for it any more.
    bool Publish(AuthCode code)
    {
        pending.TryComplete(code);
        return true;
    }
}

/// <param name="Verifier">Proves that the code was asked for here.</param>
sealed record AuthCode(string Code, string Verifier);
