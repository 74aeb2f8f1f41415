using Velmorin.PortalSdk.Config;
using Velmorin.PortalSdk.Platform;

namespace Velmorin.PortalSdk.Net;

/// <summary>Builds every address that the SDK uses on the portal.</summary>
/// <param name="platform">The platform's name, sent along with most calls.</param>
/// <param name="additionalAttributionContext">Pairs of the launch link; they never replace a pair of ours.</param>
public sealed class UrlBuilder(
    QuilloraConfig settings,
    string platform,
    IReadOnlyDictionary<string, string>? additionalAttributionContext,
    PortalPlatform machine)
{
    string BaseUrl => settings.ActiveEnvironment.BaseServiceUrl;

    public string BuildGuestLoginApiUrl(string deviceId) =>
        Construct(BaseUrl, ForProject(Endpoints.Auth.GuestLogin), WithContext(new()
        {
            ["device_id"] = deviceId,
            ["platform"] = platform,
        }));

    /// <param name="isRegistration">True for the page that links a guest, whose token it then gets.</param>
    /// <param name="returnAddress">Where the page returns to; null for the configured link.</param>
    public string BuildAuthPageUrl(
        bool isRegistration, string? codeChallenge, string? token, string? returnAddress = null)
    {
        var query = new OrderedDictionary<string, string?>
        {
            ["project_name"] = settings.ProjectName,
            ["lang"] = GetSystemLanguageShortCode(),
            ["platform"] = platform,
        };
        if (!string.IsNullOrEmpty(token)) query["token"] = token;
        AddReturnPairs(query, returnAddress);
        if (!string.IsNullOrEmpty(codeChallenge)) query["code_challenge"] = codeChallenge;
        var page = isRegistration ? Endpoints.Auth.LinkGuestPage : Endpoints.Auth.LoginPage;
        return Construct(BaseUrl, page, WithContext(query));
    }

    public string BuildUserInfoApiUrl() => Construct(BaseUrl, Endpoints.Auth.UserInfo);

    public string BuildGetTokensPairUrl() => Construct(BaseUrl, ForProject(Endpoints.Auth.GetTokensPair));

    public string BuildRefreshTokenUrl() => Construct(BaseUrl, Endpoints.Auth.RefreshToken);

    public string BuildCheckVerificationNeededUrl() =>
        Construct(BaseUrl, ForProject(Endpoints.Auth.CheckVerificationNeeded), new() { ["platform"] = platform });

    public string BuildRequestVerificationUrl(string? accessToken, string? returnAddress = null)
    {
        var query = new OrderedDictionary<string, string?> { ["project_name"] = settings.ProjectName };
        if (!string.IsNullOrEmpty(accessToken)) query["access_token"] = accessToken;
        AddReturnPairs(query, returnAddress);
        return Construct(BaseUrl, Endpoints.Auth.RequestVerification, query);
    }

    public string BuildAttributionUrl() =>
        settings.ActiveEnvironment.AttributionServiceUrl + ForProject(Endpoints.Attribution.SendEvent);

    public string BuildPurchaseCreateUrl() => BaseUrl + "/api/v1/purchase/create";

    public string BuildPurchaseCompleteUrl() => BaseUrl + "/api/v1/purchase/complete";

    public string BuildPurchaseStatusUrl(string paymentId) =>
        BaseUrl + "/api/v1/purchase/status?payment_id=" + UrlText.Escape(paymentId);

    public static string Construct(string host, string path, OrderedDictionary<string, string?>? queryParams = null)
    {
        var url = host.TrimEnd('/') + (path.StartsWith('/') ? "" : "/") + path;
        return queryParams is { Count: > 0 } ? url + "?" + UrlText.Query(queryParams) : url;
    }

    public string GetSystemLanguageShortCode() => machine.Device.Language switch
    {
        "zh" => "cn",
        "de" => "de",
        "ru" => "ru",
        _ => "en",
    };

    /// <summary>Tells a page how to hand its outcome back: by link, or to the page that hosts a web build.</summary>
    public void AddReturnPairs(OrderedDictionary<string, string?> query, string? returnAddress)
    {
        if (machine.Popup.IsSupported)
        {
            query["return_type"] = "post_message";
            return;
        }
        query["return_type"] = "deeplink";
        query["redirect_url"] = returnAddress ?? settings.DeepLinkScheme;
    }

    string ForProject(string path) => path.Replace("{project_name}", settings.ProjectName);

    OrderedDictionary<string, string?> WithContext(OrderedDictionary<string, string?> query)
    {
        foreach (var (key, value) in additionalAttributionContext ?? new Dictionary<string, string>())
            query.TryAdd(key, value);
        return query;
    }
}
