using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Browser;
using Velmorin.PortalSdk.Config;
using Velmorin.PortalSdk.Net;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Purchase;

/// <summary>Real-money payments on the portal's payment page.</summary>
public sealed class PurchaseService
{
    readonly PurchaseFlow flow;
    readonly PurchaseApiClient api;
    readonly QuilloraConfig settings;
    readonly UrlBuilder urls;
    readonly WebBrowserService browser;
    readonly ILogger log;

    public PurchaseService(
        PurchaseFlow flow,
        PurchaseApiClient api,
        QuilloraConfig settings,
        UrlBuilder urls,
        WebBrowserService browser,
        PortalPlatform machine)
    {
        this.flow = flow;
        this.api = api;
        this.settings = settings;
        this.urls = urls;
        this.browser = browser;
        log = machine.Log;
        machine.DeepLinks.RegisterHandler(flow.HandleDeepLink);
        flow.OnPaidLate += () => OnPaidLate?.Invoke();
    }

    /// <summary>The page with this address could not be opened as a popup.</summary>
    public event Action<string>? OnPopupBlocked;

    /// <summary>The browser came back with a payment that nothing waits for any more.</summary>
    public event Action? OnPaidLate;

    /// <summary>Pays on the portal's page. Null when its popup was blocked.</summary>
    public async Task<PaymentResult?> CreateOpenAndWaitAsync(
        string? authAccessToken, PurchaseCreateRequest req, TimeSpan timeout, CancellationToken ct)
    {
        var created = await api.CreateAsync(authAccessToken, req, ct);
        try
        {
            return await browser.RunFlowAsync(
                wayBack => GetUrlWithParams(created.transaction_url, wayBack),
                "quillora_pay",
                flow.HandlePostMessage,
                (time, end) => flow.WaitForResultAsync(req.transaction_id, time, end),
                timeout,
                ct);
        }
        catch (PopupBlockedException e)
        {
            OnPopupBlocked?.Invoke(e.Url);
            log.LogWarning("[PurchaseService] Popup was blocked for url {Url}", e.Url);
            return null;
        }
    }

    public Task<PurchaseCreateResponse> CreateAsync(
        string? authAccessToken, PurchaseCreateRequest req, CancellationToken ct) =>
        api.CreateAsync(authAccessToken, req, ct);

    public Task<string> CompleteAsync(string? authAccessToken, string paymentId, CancellationToken ct) =>
        api.CompleteAsync(authAccessToken, new(paymentId), ct);

    public Task<PurchaseStatusResponse> StatusAsync(string? authAccessToken, string paymentId, CancellationToken ct) =>
        api.StatusAsync(authAccessToken, paymentId, ct);

    /// <summary>The portal's address already carries a query, to which ours is appended.</summary>
    public string GetUrlWithParams(string? url, string? returnAddress = null)
    {
        var query = new OrderedDictionary<string, string?>
        {
            ["project_name"] = settings.ProjectName,
            ["lang"] = GetSystemLanguageShortCode(),
        };
        urls.AddReturnPairs(query, returnAddress);
        return url + "&" + UrlText.Query(query);
    }

    /// <summary>The payment page has no Chinese.</summary>
    string GetSystemLanguageShortCode() =>
        urls.GetSystemLanguageShortCode() is var language and not "cn" ? language : "en";
}
