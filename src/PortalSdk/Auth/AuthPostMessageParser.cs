using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Net;

namespace Velmorin.PortalSdk.Auth;

/// <summary>Reads the login code from a message of the login page. The portal has two forms for it.</summary>
sealed class AuthPostMessageParser(ILogger log)
{
    public bool TryParse(string? json, [NotNullWhen(true)] out string? token)
    {
        token = null;
        if (string.IsNullOrEmpty(json)) return false;
        try
        {
            if (PortalJson.Read<PortalLoginResponseDto>(json) is { type: "quillora_portal_login_result" } login)
                token = login.auth_code;
            else if (PortalJson.Read<OpenIdFrontendResponse>(json) is { type: "auth_result" } response)
                token = response.auth_code;
            return !string.IsNullOrEmpty(token);
        }
        catch (JsonException e)
        {
            log.LogError("[AuthPostMessageParser] Parse exception: {Error}", e);
            return false;
        }
    }

    sealed record PortalLoginResponseDto(string? type, string? auth_code, string? error);
}
