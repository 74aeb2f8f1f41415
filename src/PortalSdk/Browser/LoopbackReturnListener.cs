using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Velmorin.PortalSdk.Browser;

/// <summary>
/// Listens on a free port of this machine from the first visit on, for the player's own browser: it is led to the portal's page, and comes
/// back to one that sends the player to the game. Other users are refused, and other sites can't guess the addresses.
/// </summary>
public sealed class LoopbackReturnListener : IReturnListener, IDisposable
{
    const int Attempts = 5;

    readonly byte[] page = Encoding.UTF8.GetBytes(
        PageLook.ReadText("ReturnPage.html").Replace("/* Page.css */", PageLook.Css()));

    /// <summary>Each leads to its page once, and then to null.</summary>
    readonly ConcurrentDictionary<string, Uri?> ways = [];
    readonly ConcurrentDictionary<string, TaskCompletionSource<string>> visits = [];

    HttpListener? listener;

    public ReturnAddress Open()
    {
        var (url, visit) = (NewAddress(), new TaskCompletionSource<string>(TaskCreationOptions.RunContinuationsAsynchronously));
        visits[url] = visit;
        return new ReturnAddress(url, visit.Task);
    }

    public Uri LeadTo(Uri page)
    {
        var url = NewAddress();
        ways[url] = page;
        return new Uri(url);
    }

    public void Dispose()
    {
        listener?.Close();
        foreach (var visit in visits.Values) visit.TrySetCanceled();
    }

    string NewAddress()
    {
        if (listener is not { IsListening: true }) listener = Start();
        return $"{listener.Prefixes.Single()}portal/{RandomNumberGenerator.GetHexString(32, lowercase: true)}";
    }

    HttpListener Start()
    {
        for (var attempt = 1; ; attempt++)
        {
            var started = new HttpListener { Prefixes = { $"http://127.0.0.1:{FindFreePort()}/" } };
            try
            {
                started.Start();
                // Beside the game's loop, so that the browser gets its page at once.
                _ = Task.Run(() => ListenAsync(started));
                return started;
            }
            catch (HttpListenerException) when (attempt < Attempts)
            {
                // Another program took the port in between.
            }
        }
    }

    async Task ListenAsync(HttpListener open)
    {
        try
        {
            while (true) _ = AnswerAsync(await open.GetContextAsync().ConfigureAwait(false));
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            open.Close();
        }
    }

    async Task AnswerAsync(HttpListenerContext context)
    {
        var (request, response) = (context.Request, context.Response);
        try
        {
            response.KeepAlive = false;
            response.Headers["Cache-Control"] = "no-store";
            var address = request.Url!.GetLeftPart(UriPartial.Path);
            var isGiven = ways.ContainsKey(address) || visits.ContainsKey(address);
            // A browser may first ask whether it is allowed to come. Who asks is looked up in a long table: not for an address that nobody was given.
            if (request.HttpMethod != "GET" || !isGiven || !ConnectionOwner.IsThisUser(request.RemoteEndPoint, request.LocalEndPoint)) response.StatusCode = 403;
            else if (ways.TryGetValue(address, out var way) && way is not null && ways.TryUpdate(address, null, way)) response.Redirect(way.AbsoluteUri);
            else if (request.Url.Query != "" && visits.TryGetValue(address, out var visit))
            {
                visit.TrySetResult(request.Url.OriginalString);
                response.ContentType = "text/html; charset=utf-8";
                response.ContentLength64 = page.Length;
                await response.OutputStream.WriteAsync(page).ConfigureAwait(false);
            }
            else response.StatusCode = 404;
            response.Close();
        }
        catch (Exception e) when (e is HttpListenerException or IOException or ObjectDisposedException)
        {
            // The browser went away without its page; what it brought still counts.
        }
    }

    static int FindFreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
