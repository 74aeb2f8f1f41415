using Velmorin.PortalSdk.Net;

namespace Velmorin.PortalSdk.Purchase;

public sealed class PurchaseApiClient(UrlBuilder urls, IPortalHttp http)
{
    public Task<PurchaseCreateResponse> CreateAsync(
        string? authAccessToken, PurchaseCreateRequest body, CancellationToken ct) =>
        http.SendAsync<PurchaseCreateResponse>(
            "PurchaseApiClient.Create",
            new(urls.BuildPurchaseCreateUrl(), PortalJson.Write(body), authAccessToken),
            ct);

    public Task<string> CompleteAsync(string? authAccessToken, PurchaseCompleteRequest body, CancellationToken ct) =>
        http.SendAsync(
            "PurchaseApiClient.Complete",
            new(urls.BuildPurchaseCompleteUrl(), PortalJson.Write(body), authAccessToken),
            ct);

    public Task<PurchaseStatusResponse> StatusAsync(string? authAccessToken, string paymentId, CancellationToken ct) =>
        http.SendAsync<PurchaseStatusResponse>(
            "PurchaseApiClient.Status",
            new(urls.BuildPurchaseStatusUrl(paymentId), AccessToken: authAccessToken),
            ct);
}
