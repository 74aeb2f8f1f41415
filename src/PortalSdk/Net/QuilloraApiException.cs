using Velmorin.PortalSdk.Auth;

namespace Velmorin.PortalSdk.Net;

/// <summary>A request to the portal that failed. The status code is 0 when no answer arrived.</summary>
public sealed class QuilloraApiException(
    string message, int statusCode, string? responseBody, ValidationErrorResponse? validationError) : Exception(message)
{
    public int StatusCode { get; } = statusCode;
    public string? ResponseBody { get; } = responseBody;

    /// <summary>The rejected fields, when the portal named them.</summary>
    public ValidationErrorResponse? ValidationError { get; } = validationError;
}
