namespace Velmorin.PortalSdk.Net;

/// <summary>How a request ended, successful or not.</summary>
/// <param name="StatusCode">0 when no answer arrived.</param>
/// <param name="Text">The answer's body; null when none arrived.</param>
/// <param name="Error">What went wrong; null after a success.</param>
public sealed record PortalAnswer(int StatusCode, string? Text, string? Error = null)
{
    public bool IsSuccess => Error is null;
}
