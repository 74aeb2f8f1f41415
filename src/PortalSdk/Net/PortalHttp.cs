using System.Net.Http.Headers;
using System.Text;

namespace Velmorin.PortalSdk.Net;

/// <summary>No time limit and no second attempt: limits belong to those who wait for the player.</summary>
public sealed class PortalHttp : IPortalHttp
{
    // A proxy for the world outside knows no way back to a server on this machine.
    readonly HttpClient outside = Client(useProxy: true);
    readonly HttpClient here = Client(useProxy: false);

    public async Task<PortalAnswer> SendWebRequestAsTask(PortalRequest request, CancellationToken ct)
    {
        try
        {
            using var message = new HttpRequestMessage(HttpMethod.Get, request.Url);
            if (request.Json is not null)
            {
                message.Method = HttpMethod.Post;
                message.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(request.Json));
                message.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
            }
            if (request.AccessToken is not null)
                message.Headers.TryAddWithoutValidation("Authorization", "Bearer " + request.AccessToken);

            var client = message.RequestUri is { IsAbsoluteUri: true, IsLoopback: true } ? here : outside;
            using var response = await client.SendAsync(message, ct).ConfigureAwait(false);
            var text = await response.Content.ReadAsStringAsync(ct).ConfigureAwait(false);
            var status = (int)response.StatusCode;
            return new(status, text, response.IsSuccessStatusCode ? null : $"HTTP {status} {response.ReasonPhrase}");
        }
        catch (Exception e) when (e is HttpRequestException or InvalidOperationException or NotSupportedException or UriFormatException)
        {
            return new(0, null, e.Message);
        }
    }

    static HttpClient Client(bool useProxy) => new(new SocketsHttpHandler { UseProxy = useProxy }) { Timeout = Timeout.InfiniteTimeSpan };
}
