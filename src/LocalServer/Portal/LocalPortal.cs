using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;

namespace Velmorin.LocalServer.Portal;

/// <summary>The portal alone, running on this machine until it is disposed.</summary>
public sealed class LocalPortal : IAsyncDisposable
{
    readonly WebApplication app;

    LocalPortal(WebApplication app, PortalStore store)
    {
        this.app = app;
        Store = store;
    }

    public PortalStore Store { get; }

    /// <summary>The address for both base addresses of the SDK's settings.</summary>
    public string Url => app.Urls.First();

    /// <param name="port">0 for any free one.</param>
    public static async Task<LocalPortal> StartAsync(string databasePath, int port = 0, TimeProvider? clock = null)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().UseUrls($"http://127.0.0.1:{port}");
        builder.Services.AddRoutingCore();
        var app = builder.Build();
        var store = new PortalStore(new Database(databasePath), clock);
        PortalService.Map(app, store);
        await app.StartAsync();
        return new LocalPortal(app, store);
    }

    public ValueTask DisposeAsync() => app.DisposeAsync();
}
