namespace Velmorin.PortalSdk.Net;

/// <param name="Json">The body of a POST; a request without one is a GET.</param>
/// <param name="AccessToken">Names the signed-in player, where the call needs one.</param>
public sealed record PortalRequest(string Url, string? Json = null, string? AccessToken = null);
