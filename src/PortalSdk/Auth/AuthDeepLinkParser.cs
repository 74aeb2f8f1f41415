using System.Diagnostics.CodeAnalysis;
using Velmorin.PortalSdk.Browser;

namespace Velmorin.PortalSdk.Auth;

/// <summary>Reads the login code from a link. Only the query counts, not where the link points.</summary>
sealed class AuthDeepLinkParser(DeepLinkQueryParser queries)
{
    public bool TryParse(string deeplinkUrl, [NotNullWhen(true)] out string? token)
    {
        var query = queries.Parse(deeplinkUrl);
        token = null;
        return query.GetValueOrDefault("type") == "auth_result"
            && query.TryGetValue("auth_code", out token)
            && token != "";
    }
}
