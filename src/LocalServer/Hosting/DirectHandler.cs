using System.Net;

namespace Velmorin.LocalServer;

/// <summary>Carries an <see cref="HttpClient"/>'s requests to the server without a socket.</summary>
sealed class DirectHandler(RequestDesk desk, bool aside) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage message, CancellationToken cancellation) =>
        // Who gives up, such as at a disk that hangs, goes on at once.
        aside ? Task.Run(() => Ask(message, cancellation), cancellation).WaitAsync(cancellation) : Ask(message, cancellation);

    async Task<HttpResponseMessage> Ask(HttpRequestMessage message, CancellationToken cancellation)
    {
        var answer = new MemoryStream();
        var context = new DefaultHttpContext { RequestAborted = cancellation, Response = { Body = answer } };
        var (request, address) = (context.Request, message.RequestUri!);
        request.Method = message.Method.Method;
        request.Scheme = address.Scheme;
        request.Host = HostString.FromUriComponent(address);
        request.Path = PathString.FromUriComponent(address);
        request.QueryString = QueryString.FromUriComponent(address);
        foreach (var (name, values) in message.Headers.Concat(message.Content?.Headers.AsEnumerable() ?? []))
        {
            request.Headers[name] = values.ToArray();
        }
        if (message.Content is not null) request.Body = new MemoryStream(await message.Content.ReadAsByteArrayAsync(cancellation));

        if (!await desk.Answer(context)) throw new HttpRequestException(HttpRequestError.ConnectionError, "The connection was lost.");

        await context.Response.CompleteAsync();
        var response = new HttpResponseMessage((HttpStatusCode)context.Response.StatusCode)
        {
            RequestMessage = message,
            Content = new ByteArrayContent(answer.ToArray()),
        };
        foreach (var (name, values) in context.Response.Headers)
        {
            if (!response.Headers.TryAddWithoutValidation(name, values.AsEnumerable()))
            {
                response.Content.Headers.TryAddWithoutValidation(name, values.AsEnumerable());
            }
        }
        return response;
    }
}
