namespace Velmorin.PortalSdk.AgeVerification;

// The members carry the portal's own key names.

public sealed record CheckVerificationNeededResponse(bool age_verification_needed);

sealed record AgeVerificationPostMessageDto(string? type, bool success);

/// <param name="raw">The link or message from which the outcome was read.</param>
sealed record AgeVerificationResult(bool success, string raw);
