using Velmorin.PortalSdk.Net;

namespace Velmorin.PortalSdk.Auth;

/// <summary>The four calls of the portal's account service.</summary>
sealed class AuthApiClient(UrlBuilder urls, IPortalHttp http)
{
    public Task<GuestLoginResponse> GuestLoginAsync(string deviceId, CancellationToken ct) =>
        http.SendAsync<GuestLoginResponse>(
            "AuthApiClient.GuestLogin", new(urls.BuildGuestLoginApiUrl(deviceId)), ct);

    public Task<OpenIdUserResponse> GetMeAsync(string accessToken, CancellationToken ct) =>
        http.SendAsync<OpenIdUserResponse>(
            "AuthApiClient.GetMe", new(urls.BuildUserInfoApiUrl(), AccessToken: accessToken), ct);

    public Task<TokensPair> GetTokensPairAsync(string authCode, string codeVerify, CancellationToken ct) =>
        http.SendAsync<TokensPair>(
            "AuthApiClient.GetTokensPair",
            new(urls.BuildGetTokensPairUrl(), PortalJson.Write(new GetTokensPayload(authCode, codeVerify))),
            ct);

    public Task<TokensPair> RefreshTokenAsync(string refreshToken, CancellationToken ct) =>
        http.SendAsync<TokensPair>(
            "AuthApiClient.RefreshToken",
            new(urls.BuildRefreshTokenUrl(), PortalJson.Write(new RefreshTokenPayload(refreshToken))),
            ct);
}
