using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.AgeVerification;

public sealed class AgeVerificationService
{
    const string Tag = "[AgeVerification]";

    readonly AgeVerificationApiClient api;
    readonly AgeVerificationFlow flow;
    readonly UrlBuilder urls;
    readonly WebBrowserService browser;
    readonly ILogger log;

    public AgeVerificationService(
        AgeVerificationApiClient api, UrlBuilder urls, WebBrowserService browser, PortalPlatform machine)
    {
        this.api = api;
        this.urls = urls;
        this.browser = browser;
        log = machine.Log;
        flow = new AgeVerificationFlow(machine);
        machine.DeepLinks.RegisterHandler(flow.HandleDeepLink);
    }

    /// <summary>The page with this address could not be opened as a popup.</summary>
    public event Action<string>? OnPopupBlocked;

    public async Task<bool> IsVerificationNeededAsync(string? accessToken, CancellationToken ct) =>
        (await api.CheckVerificationNeededAsync(accessToken, ct)).age_verification_needed;

    /// <summary>Takes the player to the verification page. True when the portal holds their age as verified.</summary>
    public async Task<bool> StartVerificationAsync(string? accessToken, TimeSpan timeout, CancellationToken ct)
    {
        try
        {
            var result = await browser.RunFlowAsync(
                wayBack => urls.BuildRequestVerificationUrl(accessToken, wayBack),
                "quillora_age_verification", flow.HandlePostMessage, flow.WaitForResultAsync, timeout, ct);
            // Any page can open a link that claims success, so the portal has the last word.
            var success = result.success && !await IsVerificationNeededAsync(accessToken, ct);
            log.LogInformation("{Tag} Verification result: {Success}", Tag, success);
            return success;
        }
        catch (PopupBlockedException e)
        {
            OnPopupBlocked?.Invoke(e.Url);
            log.LogWarning("{Tag} Popup was blocked for url {Url}", Tag, UrlText.WithoutQuery(e.Url));
            return false;
        }
    }
}
