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
    /// <summary>With all cookies that other programs have left for this machine.</summary>
    const int LongestRequest = 1 << 15;

    const string Html = "\r\nContent-Type: text/html; charset=utf-8";

    /// <summary>A browser may connect long before it asks.</summary>
    static readonly TimeSpan timeToAsk = TimeSpan.FromMinutes(1);
    static readonly TimeSpan betweenTries = TimeSpan.FromSeconds(0.1);
    static readonly (string Head, byte[] Body) forbidden = ("403 Forbidden", []);

    readonly byte[] page = Encoding.UTF8.GetBytes(
        PageLook.ReadText("ReturnPage.html").Replace("/* Page.css */", PageLook.Css()));

    /// <summary>Each leads to its page once, and then to null.</summary>
    readonly ConcurrentDictionary<string, Uri?> ways = [];
    readonly ConcurrentDictionary<string, TaskCompletionSource<string>> visits = [];

    readonly CancellationTokenSource closing = new();

    TcpListener? listener;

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
        closing.Cancel();
        foreach (var visit in visits.Values) visit.TrySetCanceled();
    }

    string NewAddress()
    {
        listener ??= Start();
        return $"http://{listener.LocalEndpoint}/portal/{RandomNumberGenerator.GetHexString(32, lowercase: true)}";
    }

    TcpListener Start()
    {
        var started = new TcpListener(IPAddress.Loopback, 0);
        started.Start();
        // Beside the game's loop, so that the browser gets its page at once.
        _ = Task.Run(() => ListenAsync(started));
        return started;
    }

    async Task ListenAsync(TcpListener open)
    {
        using var port = open;
        while (!closing.IsCancellationRequested)
        {
            try
            {
                _ = AnswerAsync(await open.AcceptSocketAsync(closing.Token).ConfigureAwait(false));
            }
            catch (SocketException)
            {
                // The program may have too many files open.
                await Task.Delay(betweenTries).ConfigureAwait(false);
            }
            catch (OperationCanceledException)
            {
                // The game has ended.
            }
        }
    }

    async Task AnswerAsync(Socket visitor)
    {
        using var connection = visitor;
        try
        {
            // Others are turned away before they ask, or they could take all files that the program may open.
            if (!ConnectionOwner.IsThisUser((IPEndPoint)visitor.RemoteEndPoint!, (IPEndPoint)visitor.LocalEndPoint!))
            {
                await visitor.SendAsync(ConnectionOwner.Refusal, closing.Token).ConfigureAwait(false);
                return;
            }
            using var time = CancellationTokenSource.CreateLinkedTokenSource(closing.Token);
            time.CancelAfter(timeToAsk);
            var (request, length) = (new byte[LongestRequest], 0);
            while (!request.AsSpan(0, length).EndsWith("\r\n\r\n"u8))
            {
                var read = await visitor.ReceiveAsync(request.AsMemory(length), time.Token).ConfigureAwait(false);
                if (read == 0) return;
                length += read;
            }
            // A browser may first ask whether it is allowed to come.
            var (head, body) = Encoding.Latin1.GetString(request, 0, length).Split(' ', 3) is ["GET", var target, _]
                ? Answer($"http://{visitor.LocalEndPoint}{target}")
                : forbidden;
            head = $"HTTP/1.1 {head}\r\nContent-Length: {body.Length}\r\nCache-Control: no-store\r\nConnection: close\r\n\r\n";
            await visitor.SendAsync((byte[])[.. Encoding.Latin1.GetBytes(head), .. body], time.Token).ConfigureAwait(false);
        }
        catch (Exception e) when (e is SocketException or OperationCanceledException)
        {
            // The browser went away without its page; what it brought still counts.
        }
    }

    (string Head, byte[] Body) Answer(string url)
    {
        var address = url.Split('?')[0];
        if (ways.TryGetValue(address, out var way) && way is not null && ways.TryUpdate(address, null, way)) return ("302 Found\r\nLocation: " + way.AbsoluteUri, []);
        // Whoever guesses doesn't learn which addresses there are.
        if (!ways.ContainsKey(address) && !visits.ContainsKey(address)) return forbidden;
        if (address == url || !visits.TryGetValue(address, out var visit)) return ("404 Not Found" + Html, page);
        visit.TrySetResult(url);
        return ("200 OK" + Html, page);
    }
}
