using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Velmorin.PortalSdk.Browser;

/// <summary>
/// Listens on a free port of this machine, answers the returning browser with a page that sends the player back to
/// the game, and closes. Other programs and sites can reach the port too, but can't guess the address.
/// </summary>
public sealed class LoopbackReturnListener : IReturnListener, IDisposable
{
    const int Attempts = 5;

    readonly byte[] page = Encoding.UTF8.GetBytes(
        PageLook.ReadText("ReturnPage.html").Replace("/* Page.css */", PageLook.Css()));

    HttpListener? open;

    public ReturnAddress Open()
    {
        Dispose();
        for (var attempt = 1; ; attempt++)
        {
            var root = $"http://127.0.0.1:{FindFreePort()}/";
            var listener = new HttpListener { Prefixes = { root } };
            try
            {
                listener.Start();
                open = listener;
                var url = $"{root}portal/{RandomNumberGenerator.GetHexString(32, lowercase: true)}";
                return new ReturnAddress(url, ListenAsync(listener, url));
            }
            catch (HttpListenerException) when (attempt < Attempts)
            {
                // Another program took the port in between.
            }
        }
    }

    public void Dispose() => open?.Close();

    // Runs beside the game's loop, so that the browser gets its page at once.
    async Task<string> ListenAsync(HttpListener listener, string url)
    {
        try
        {
            while (true)
            {
                var context = await listener.GetContextAsync().ConfigureAwait(false);
                var link = context.Request.Url!;
                // A browser may first ask whether it is allowed to come.
                var isReturn = context.Request.HttpMethod == "GET"
                    && link.GetLeftPart(UriPartial.Path) == url && link.Query != "";
                await AnswerAsync(context.Response, isReturn).ConfigureAwait(false);
                if (!isReturn) continue;
                listener.Close();
                return link.OriginalString;
            }
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            throw new OperationCanceledException("The address was closed before the browser came back.", e);
        }
    }

    async Task AnswerAsync(HttpListenerResponse response, bool isReturn)
    {
        try
        {
            response.StatusCode = isReturn ? 200 : 404;
            response.KeepAlive = false;
            if (isReturn)
            {
                response.ContentType = "text/html; charset=utf-8";
                response.ContentLength64 = page.Length;
                await response.OutputStream.WriteAsync(page).ConfigureAwait(false);
            }
            response.Close();
        }
        catch (Exception e) when (e is HttpListenerException or IOException)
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
