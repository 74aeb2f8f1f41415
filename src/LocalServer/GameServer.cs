using Microsoft.Data.Sqlite;
using Velmorin.LocalServer.Portal;

namespace Velmorin.LocalServer;

/// <summary>
/// The game's server and the portal on one host. It answers one request at a time, each in one transaction, and runs
/// the same rules as the client. What it can do comes from its <see cref="ServerFeature"/>s.
/// </summary>
public sealed class GameServer : IDisposable
{
    static readonly Type[] featureTypes =
    [
        .. typeof(GameServer).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(ServerFeature)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal),
    ];

    readonly Routes routes = new();
    readonly RequestDesk desk;
    SocketListener? listener;
    Caller? caller;

    /// <exception cref="ServerStartException">The database can't be used.</exception>
    public GameServer(GameServerOptions options)
    {
        Options = options;
        using var log = LogUtil.WriteTo(options.Log);
        Features = [.. featureTypes.Select(type => (ServerFeature)Activator.CreateInstance(type, this)!)];
        (Database, Rescued) = DatabaseFile.Open(options, new Schema(Features));
        Database.RolledBack += Profiles.Forget;

        foreach (var feature in Features) feature.Map(new GameApi(this, routes));
        desk = new RequestDesk(this, routes);
    }

    public GameServerOptions Options { get; }

    public IReadOnlyList<ServerFeature> Features { get; }

    public Database Database { get; }

    /// <summary>If the database was found damaged at this start.</summary>
    public RescuedSave? Rescued { get; }

    /// <summary>The host's address, without a closing "/". Until it listens, one that only <see cref="CreateHandler"/> reaches.</summary>
    public string Url { get; private set; } = "http://127.0.0.1:9";

    public TestSwitches Switches { get; } = new();

    public Profiles Profiles => Feature<Profiles>();

    public PortalStore Portal => Feature<PortalService>().Store;

    public ConfigService Sheets => field ??= Options.LoadSheets();

    public RulesHost Rules => field ??= RulesHost.Create(Sheets, Features.Aggregate(new RulesStores(), (stores, feature) => feature.AddStores(stores)));

    public Caller Caller => caller ?? throw new InvalidOperationException("No player's request is being answered.");

    /// <summary>
    /// The time of day, with the caller's <see cref="Caller.ClockLead"/> and never before their last command. When the machine's clock is
    /// set back the client's time runs on, and its events, offers and letters must run on with it.
    /// </summary>
    public DateTime Now
    {
        get
        {
            var now = Options.Clock.GetUtcNow().UtcDateTime + (caller?.ClockLead ?? TimeSpan.Zero);
            return caller?.Profile.Profile.LastCommandTime.ToDateTimeISOFormat() is { } last && last > now ? last : now;
        }
    }

    public T Feature<T>() where T : ServerFeature => Features.OfType<T>().First();

    /// <summary>Listens on 127.0.0.1, for the browser of the user who runs it.</summary>
    /// <param name="port">0 for any free one.</param>
    /// <param name="forGames">Whether games may ask there too, those of other users among them.</param>
    public async Task ListenAsync(int port = 0, bool forGames = false)
    {
        listener = new SocketListener(desk, routes, port, forGames);
        try
        {
            Url = await listener.StartAsync().ConfigureAwait(false);
        }
        catch (Exception fault) when (fault is IOException or System.Net.Sockets.SocketException)
        {
            throw new ServerStartException($"The game's server can't listen on port {port}: {fault.Message}", fault);
        }
    }

    /// <summary>For an <see cref="HttpClient"/> that needs no socket.</summary>
    /// <param name="aside">Answers on another thread. Otherwise the answer is there when the call returns.</param>
    public HttpMessageHandler CreateHandler(bool aside = false) => new DirectHandler(desk, aside);

    /// <summary>Does this as a request is answered: alone, in one transaction, with the server's log and clock.</summary>
    public T Run<T>(Func<T> work)
    {
        using var log = LogUtil.WriteTo(Options.Log);
        using var clock = RulesClock.TakeTimeFrom(Options.Clock);
        return Database.Run(_ => work());
    }

    public void Run(Action work) => Run(() =>
    {
        work();
        return true;
    });

    /// <summary>The same in the name of a player.</summary>
    public T RunAs<T>(Caller player, Func<T> work) => Run(() =>
    {
        (var before, caller) = (caller, player);
        try
        {
            return work();
        }
        finally
        {
            caller = before;
        }
    });

    public void Dispose()
    {
        Switches.Down = true;
        Interlocked.Exchange(ref listener, null)?.Dispose();
        Database.Dispose();
    }
}

/// <summary>Its message is meant for the player.</summary>
public sealed class ServerStartException(string message, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>Once there is room on the disk, the same start succeeds.</summary>
    public bool LacksRoom => InnerException is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL };
}
