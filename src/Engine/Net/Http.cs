using System.Net;
using System.Net.Http.Headers;

namespace Velmorin.Engine;

/// <summary>Requests over the network.</summary>
/// <param name="handler">Another way than through sockets.</param>
public sealed class Http(HttpMessageHandler? handler = null) : IHttp, IDisposable
{
    /// <summary>Far above any honest answer: the largest is a profile.</summary>
    public const int LargestAnswer = 32 << 20;

    // Made for the first call, so that the start doesn't wait for it. Each call has its own time limit.
    readonly Lazy<HttpClient> client = new(() => new(handler ?? new SocketsHttpHandler { Proxy = new OutwardProxy(HttpClient.DefaultProxy) })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        // One that never ends fails before it fills the memory.
        MaxResponseContentBufferSize = LargestAnswer,
    });

    public async Task<HttpReply> Send(HttpCall call, CancellationToken token = default)
    {
        if (!WebAddress.TryRead(call.Address, out var address)) return new HttpReply(0, [], $"No web address: \"{call.Address}\"");
        using var request = Build(call, address);
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(token);
        if (call.TimeLimit is { } longest) limit.CancelAfter(longest);
        try
        {
            using var response = await client.Value.SendAsync(request, limit.Token).ConfigureAwait(false);
            var body = await response.Content.ReadAsByteArrayAsync(limit.Token).ConfigureAwait(false);
            var status = (int)response.StatusCode;
            var error = status < 400 ? "" : $"HTTP/{response.Version} {status} {response.ReasonPhrase}".TrimEnd();
            return new HttpReply(status, body, error) { Headers = Headers(response) };
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            return new HttpReply(0, [], "Request timeout");
        }
        catch (Exception error) when (error is HttpRequestException or IOException)
        {
            // The cause says more than the outer text ("see inner exception").
            var cause = error.GetBaseException().Message;
            return new HttpReply(0, [], error.Message.Contains(cause) ? error.Message : $"{error.Message} {cause}");
        }
    }

    public void Dispose()
    {
        if (client.IsValueCreated) client.Value.Dispose();
    }

    static HttpRequestMessage Build(HttpCall call, Uri address)
    {
        var request = new HttpRequestMessage(new HttpMethod(call.Verb), address);
        if (call.Body is not null) request.Content = new ByteArrayContent(call.Body);
        foreach (var (name, value) in call.Headers)
        {
            ArgumentNullException.ThrowIfNull(value, name);
            // What follows a line break would be a header of its own.
            if (value.AsSpan().ContainsAny('\r', '\n', '\0')) throw new ArgumentException($"The header '{name}' has more than one line.", nameof(call));
            HttpHeaders? ownContent = request.Content?.Headers;
            if (!request.Headers.TryAddWithoutValidation(name, value) && ownContent?.TryAddWithoutValidation(name, value) != true)
                throw new ArgumentException($"The header '{name}' cannot be sent.", nameof(call));
        }
        return request;
    }

    static Dictionary<string, string> Headers(HttpResponseMessage response)
    {
        var result = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, values) in response.Headers.Concat(response.Content.Headers)) result[name] = string.Join(", ", values);
        return result;
    }

    /// <summary>The system's proxy for the world outside; it knows no way back to a server on this machine.</summary>
    sealed class OutwardProxy(IWebProxy system) : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => system.Credentials;
            set => system.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => system.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || system.IsBypassed(host);
    }
}
