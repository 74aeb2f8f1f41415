using System.Net;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;
using Velmorin.PortalSdk.Browser;

namespace Velmorin.LocalServer;

/// <summary>Kestrel on 127.0.0.1, without the generic host, which is slow to start and takes over the program's signals.</summary>
sealed class SocketListener : IHttpApplication<HttpContext>, IDisposable
{
    /// <summary>Enough for the desk to refuse what is too large, with a reason.</summary>
    const int MostRead = 2 * RequestDesk.LargestRequest;

    /// <summary>Far more than browsers and games need. Without it, any user of the machine could take all files that the program may open.</summary>
    const int MostConnections = 8000;

    readonly RequestDesk desk;
    readonly Routes routes;
    readonly bool forGames;
    readonly KestrelServer kestrel;

    public SocketListener(RequestDesk desk, Routes routes, int port, bool forGames)
    {
        (this.desk, this.routes, this.forGames) = (desk, routes, forGames);
        var options = new KestrelServerOptions
        {
            AddServerHeader = false,
            Limits = { MaxRequestBodySize = MostRead, MaxConcurrentConnections = MostConnections },
        };
        options.Listen(IPAddress.Loopback, port, open =>
        {
            // Others are turned away before they ask, or they could take all connections and leave the player's browser none.
            if (!forGames) open.Use(next => connection =>
                ConnectionOwner.IsThisUser((IPEndPoint)connection.RemoteEndPoint!, (IPEndPoint)connection.LocalEndPoint!)
                    ? next(connection) : connection.Transport.Output.WriteAsync(ConnectionOwner.Refusal).AsTask());
        });
        var sockets = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        kestrel = new KestrelServer(Options.Create(options), sockets, NullLoggerFactory.Instance);
    }

    /// <summary>Gives the address at which it listens.</summary>
    public async Task<string> StartAsync()
    {
        await kestrel.StartAsync(this, CancellationToken.None).ConfigureAwait(false);
        return kestrel.Features.GetRequiredFeature<IServerAddressesFeature>().Addresses.First();
    }

    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public async Task ProcessRequestAsync(HttpContext context)
    {
        if (!MayAsk(context)) context.Response.StatusCode = StatusCodes.Status403Forbidden;
        else if (!await desk.Answer(context)) context.Abort();
    }

    public void DisposeContext(HttpContext context, Exception? exception)
    {
    }

    // Aside, since Kestrel waits for its own tasks, and those must not want the caller's frame loop.
    public void Dispose() => Task.Run(kestrel.Dispose).Wait();

    /// <summary>Every user of the machine reaches the port, and a name is all that the pages ask for: they are for the server's own user.</summary>
    bool MayAsk(HttpContext context) => routes.IsPage(context.Request) ? IsThisUser(context.Connection) : forGames;

    static bool IsThisUser(ConnectionInfo connection) => connection is { RemoteIpAddress: { } client, LocalIpAddress: { } server }
        && ConnectionOwner.IsThisUser(new(client, connection.RemotePort), new(server, connection.LocalPort));
}
