/*
 * Asks the portal whether a player still has to verify their age, handing back the shared HTTP
 * client's task without catching or retrying anything.
 */
using Velmorin.PortalSdk.Net;

namespace Velmorin.PortalSdk.AgeVerification;

public sealed class AgeVerificationApiClient(UrlBuilder urls, IPortalHttp http)
{
    public Task<CheckVerificationNeededResponse> CheckVerificationNeededAsync(
        string? accessToken, CancellationToken ct) =>
        http.SendAsync<CheckVerificationNeededResponse>(
            "AgeVerificationApiClient.CheckVerificationNeeded",
            new(urls.BuildCheckVerificationNeededUrl(), AccessToken: accessToken),
            ct);
}
