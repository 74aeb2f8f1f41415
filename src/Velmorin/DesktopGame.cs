using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Velmorin.Client.Shell;
using Velmorin.Client.Start;
using Velmorin.Client.Ui;
using Velmorin.Engine;
using Velmorin.LocalServer;
using Velmorin.SharedRules;

namespace Velmorin;

/// <summary>Puts window, data folder, log and server around the client.</summary>
public sealed class DesktopGame
{
    const string Name = "Velmorin";
    const double SecondsBetweenTrims = 1.5;

    const string WindowPlaceKey = "WindowPlace";

    readonly Arguments arguments;
    readonly ContentFolder content;
    readonly string folder;
    readonly ProgramLog log;

    // What the first frame needs is made side by side with the window.
    readonly Task<Device> device;
    readonly Task<FileStore> settings;

    // Client and server share the sheets. They wait for that frame: beside it they would double its time, and be ready no sooner.
    readonly Lazy<ConfigService> sheets;
    readonly Task<ConfigService> loadingSheets;

    DesktopGame(Arguments arguments, ContentFolder content, string folder, ProgramLog log)
    {
        (this.arguments, this.content, this.folder, this.log) = (arguments, content, folder, log);
        device = Aside(() => Device.Current(Name, folder) with { Secret = Device.SecretOf(folder) });
        settings = Aside(ReadSettings);
        sheets = new(() => ConfigLoader.Load(content.PathOf("sheets")));
        loadingSheets = new(() => sheets.Value);
    }

    PlayerPrefsWrapper Prefs => new(settings.Result);

    /// <summary>Until the window is closed.</summary>
    /// <param name="started">For whoever plays in place of a person.</param>
    public static void Play(Arguments arguments, Action<DesktopHost, GameEntryPoint>? started = null)
    {
        NativeHeap.Prepare();
        var (content, folder) = (ContentFolder.Find(), Device.FolderOf(Name, arguments.Data));
        using var onlyOne = DataFolderLock.Take(folder);
        using var log = new ProgramLog(content, folder);
        new DesktopGame(arguments, content, folder, log).Play(started);
    }

    void Play(Action<DesktopHost, GameEntryPoint>? started)
    {
        using var http = new Http();
        using var server = arguments.Server is null ? PrepareServer(http) : null;
        using var gpuTrial = new GpuTrial(() => settings.Result, isWish: arguments.Output == Output.Gpu);
        using var host = OpenWindow(gpuTrial);
        using var store = settings.Result;
        var address = server?.Address ?? Task.FromResult(arguments.Server!);
        address.ContinueWith(_ => host.Quit(), CancellationToken.None, TaskContinuationOptions.OnlyOnFaulted, TaskScheduler.Default);
        var entry = MakeClient(host.Game, server ?? (IHttp)http, address, server);
        host.Game.Root.Life.Start(() => StartServerAfterTitle(host, entry, server));
        host.Game.Root.Life.Start(() => EndTrial(host.Game, gpuTrial));
        host.Game.Root.Life.Start(token => ReturnFreeRoom(host.Game, token));
        started?.Invoke(host, entry);
        host.Run(entry.SendWhatIsQueued);
        StorePlace(host);
        // Without this line at its end, a log tells of a crash.
        log.Main.LogInformation("Velmorin has ended");
        // Says why, if it was the server that ended the game.
        if (address.IsFaulted) address.GetAwaiter().GetResult();
    }

    FileStore ReadSettings()
    {
        // Before the screen is known, because a driver may end the start there. Aside, because the first line of a log is slow.
        log.Introduce();
        log.Main.LogInformation("The player's files are in {Folder}", folder);
        return new FileStore(Path.Combine(folder, "settings.json"), log.Main);
    }

    OwnServer PrepareServer(IHttp others)
    {
        var options = new GameServerOptions
        {
            DataFolder = folder,
            ContentFolder = content.Root,
            Sheets = () => sheets.Value,
            Log = log.File.For("server"),
        };
        if (arguments.Sample is { } sample) SamplePlayers.Install(sample, options);
        return new OwnServer(options, others);
    }

    DesktopHost OpenWindow(GpuTrial gpuTrial)
    {
        var host = new DesktopHost(new DesktopOptions(Name) { Output = arguments.Output, Logs = log, MayTryGpu = gpuTrial.Begin });
        log.Introduce(host.Screen);
        host.Place = WindowPlace.Read(Prefs.GetString(WindowPlaceKey));
        // Who signs out of the desktop leaves the window first. Nothing else may tell of it.
        host.Game.Input.FocusChanged += hasFocus =>
        {
            if (!hasFocus) StorePlace(host);
        };
        host.Game.Fonts = GameFonts.Open(content);
        return host;
    }

    GameEntryPoint MakeClient(Game game, IHttp http, Task<string> address, OwnServer? server)
    {
        DeveloperStart.Prepare(arguments, Prefs);
        var notice = new DamagedSaveNotice(() => server?.Rescued is var (damaged, backTo) ? (damaged, backTo) : null);
        return new GameEntryPoint(game, new ClientPlatform(device.Result, content, settings.Result, http, address, loadingSheets)
        {
            CrashReporter = log.CrashReporter,
            ServerFolder = server is null ? null : folder,
            MoreServices = services =>
            {
                notice.Register(services);
                DeveloperStart.Register(arguments, services);
                services.AddSingleton<GarbageCollector>().OnLoading<GarbageCollector>(LoadingStep.TitleShown, collector => collector.Start());
            },
        });
    }

    async Task StartServerAfterTitle(DesktopHost host, GameEntryPoint entry, OwnServer? server)
    {
        await entry.Loader.TitleDrawn;
        loadingSheets.Start(TaskScheduler.Default);
        var player = new StoredIdentity(Prefs, device.Result);
        server?.Start(player,
            lacksRoom: over => host.Game.MainQueue.Post(() => entry.WaitForRoom(over)),
            foundPlayer: home => host.Game.MainQueue.Post(() =>
            {
                // A server that the player has chosen stays.
                if (!Prefs.HasKey(LocalServerInfoStorage.PlayerPrefsKeyName)) LocalServerInfoStorage.Remember(home, Prefs);
            }));
        host.ShowIcon("slots-symbol-lighthouse");
    }

    /// <summary>A GPU that has drawn for a second is a sound one.</summary>
    static async Task EndTrial(Game game, GpuTrial gpuTrial)
    {
        await game.Frame.Delay(1, Clock.Real);
        gpuTrial.End();
    }

    void StorePlace(DesktopHost host)
    {
        if (host.Place is { } place) Prefs.SetString(WindowPlaceKey, place.ToString());
    }

    /// <summary>On a thread of its own: the pool's are slow to come at the start.</summary>
    static Task<T> Aside<T>(Func<T> work) => Task.Factory.StartNew(work, TaskCreationOptions.LongRunning);

    /// <summary>After a frame that has left time, if one comes soon: a busy one would have to wait for it.</summary>
    static async Task ReturnFreeRoom(Game game, CancellationToken token)
    {
        while (true)
        {
            await game.Frame.Delay(SecondsBetweenTrims, Clock.Real, token);
            var latest = game.Clocks.Real + SecondsBetweenTrims;
            do await game.Frame.End(token);
            while (!game.HasTimeLeft && game.Clocks.Real < latest);
            await Task.Run(NativeHeap.Trim, token);
        }
    }

    /// <summary>The game server inside the program, started aside. It is asked without a socket: its port answers the player's browser alone.</summary>
    sealed class OwnServer : IHttp, IDisposable
    {
        static readonly TimeSpan betweenTries = TimeSpan.FromSeconds(2);

        readonly Task<Task<string>> starting;
        readonly CancellationTokenSource closing = new();
        readonly IHttp others;
        Action<GameServer> prepare = _ => { };
        Action<Task> lacksRoom = _ => { };
        GameServer? server;
        Http? direct;

        /// <param name="others">The way to all other servers.</param>
        public OwnServer(GameServerOptions options, IHttp others)
        {
            this.others = others;
            starting = new(async () =>
            {
                server = await OnceThereIsRoom(() => new GameServer(options));
                prepare(server);
                await server.ListenAsync();
                direct = new(server.CreateHandler(aside: true));
                return server.Url;
            });
            Address = starting.Unwrap();
        }

        public Task<string> Address { get; }

        public RescuedSave? Rescued => server?.Rescued;

        /// <param name="lacksRoom">Gets a task that ends when there is room on the disk.</param>
        /// <param name="foundPlayer">Gets the name of the server on which the player has been, if the settings are lost.</param>
        public void Start(StoredIdentity player, Action<Task> lacksRoom, Action<string> foundPlayer)
        {
            this.lacksRoom = lacksRoom;
            var (former, id, isUnknown) = (player.RenewLoginId(), player.LoginId.ToString(), player.UserIdOrEmpty == "");
            prepare = server =>
            {
                var logins = server.Feature<ProfileLoad>();
                logins.RenewLogin(former, id);
                if (isUnknown && logins.LeadToOnlyPlayer(id) is { } home) foundPlayer(home);
            };
            starting.Start(TaskScheduler.Default);
        }

        public Task<HttpReply> Send(HttpCall call, CancellationToken token = default) =>
            (direct is not null && call.Address.StartsWith(server!.Url + "/", StringComparison.Ordinal) ? direct : others).Send(call, token);

        async Task<GameServer> OnceThereIsRoom(Func<GameServer> start)
        {
            TaskCompletionSource? room = null;
            while (true)
            {
                try
                {
                    var started = start();
                    room?.SetResult();
                    return started;
                }
                catch (ServerStartException fault) when (fault.LacksRoom)
                {
                    if (room is null) lacksRoom((room = new()).Task);
                    await Task.Delay(betweenTries, closing.Token);
                }
            }
        }

        public void Dispose()
        {
            closing.Cancel();
            if (starting.Status != TaskStatus.Created) Task.WaitAny(Address);
            direct?.Dispose();
            server?.Dispose();
        }
    }
}
