using System.Text.Json;

namespace Velmorin.PortalSdk.Auth;

// The members carry the portal's own key names. A key that an answer lacks leaves its member empty.

sealed record GetTokensPayload(string auth_code, string code_verify);

sealed record RefreshTokenPayload(string refresh_token);

sealed record GuestLoginResponse(
    string? id, bool is_guest, bool confirmed, bool age_verified, string? access_token, string? refresh_token);

public sealed record OpenIdUserResponse(string? id, bool is_guest, bool age_verified);

sealed record TokensPair(string? access_token, string? refresh_token, string? token_type);

public sealed record ValidationErrorResponse(IReadOnlyList<ValidationErrorDetail>? detail);

public sealed record ValidationErrorDetail(IReadOnlyList<JsonElement>? loc, string? msg, string? type);

sealed record OpenIdFrontendResponse(string? type, string? auth_code);

/// <summary>The token now in use and the player it belongs to.</summary>
public sealed record AuthSession(string? accessToken, OpenIdUserResponse? me);
