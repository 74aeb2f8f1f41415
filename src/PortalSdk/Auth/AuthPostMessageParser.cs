using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Microsoft.Extensions.Logging;
using Velmorin.PortalSdk.Net;

namespace Velmorin.PortalSdk.Auth;

/// <summary>Reads the login code from a message of the login page; the portal uses two types for it.</summary>
sealed class AuthPostMessageParser(ILogger log)
{
    public bool TryParse(string? json, [NotNullWhen(true)] out string? token)
    {
        token = null;
        if (string.IsNullOrEmpty(json)) return false;
        try
        {
            var message = PortalJson.Read<OpenIdFrontendResponse>(json);
            if (message.type is "quillora_portal_login_result" or "auth_result") token = message.auth_code;
            return !string.IsNullOrEmpty(token);
        }
        catch (JsonException e)
        {
            log.LogError("[AuthPostMessageParser] Parse exception: {Error}", e);
            return false;
        }
    }
}
