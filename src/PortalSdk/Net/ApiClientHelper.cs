using System.Text.Json;
using Velmorin.PortalSdk.Auth;

namespace Velmorin.PortalSdk.Net;

/// <summary>What every call of the portal's API has in common.</summary>
static class ApiClientHelper
{
    /// <summary>Sends the request and returns the answer's text. The context names the call in the error.</summary>
    public static async Task<string> SendAsync(
        this IPortalHttp http, string context, PortalRequest request, CancellationToken ct)
    {
        var answer = await http.SendWebRequestAsTask(request, ct);
        return answer.IsSuccess ? answer.Text ?? "" : throw CreateException(context, answer);
    }

    public static async Task<T> SendAsync<T>(
        this IPortalHttp http, string context, PortalRequest request, CancellationToken ct) where T : class =>
        PortalJson.Read<T>(await http.SendAsync(context, request, ct));

    public static QuilloraApiException CreateException(string context, PortalAnswer answer)
    {
        var message = $"[{context}] code {answer.StatusCode}. Error: {answer.Error}.";
        ValidationErrorResponse? validation = null;
        if (answer.StatusCode == 422)
        {
            try
            {
                validation = PortalJson.Read<ValidationErrorResponse>(answer.Text);
                var details = string.Join(", ", validation.detail?.Select(d => d.msg) ?? []);
                if (details != "") message += " Details: " + details;
            }
            catch (JsonException)
            {
                message += " Details: Couldn't deserialize validation response: " + answer.Text;
            }
        }
        return new QuilloraApiException(message, answer.StatusCode, answer.Text, validation);
    }
}
