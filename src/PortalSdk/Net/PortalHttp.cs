using System.Net.Http.Headers;
using System.Text;

namespace Velmorin.PortalSdk.Net;

/// <summary>No time limit and no second attempt: limits belong to those who wait for the player.</summary>
public sealed class PortalHttp(HttpClient client) : IPortalHttp
{
    public PortalHttp() : this(new HttpClient { Timeout = Timeout.InfiniteTimeSpan })
    {
    }

    public async Task<PortalAnswer> SendWebRequestAsTask(PortalRequest request, CancellationToken ct)
    {
        try
        {
            using var message = new HttpRequestMessage(HttpMethod.Get, request.Url);
            if (request.Json != null)
            {
                message.Method = HttpMethod.Post;
                message.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(request.Json));
                message.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
            }
            if (request.AccessToken != null)
                message.Headers.TryAddWithoutValidation("Authorization", "Bearer " + request.AccessToken);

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
}
