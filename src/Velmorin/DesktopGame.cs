using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Velmorin.Client.Shell;
using Velmorin.Client.Start;
using Velmorin.Client.Ui;
using Velmorin.Engine;
using Velmorin.LocalServer;
using Velmorin.PortalSdk.Platform;
using Velmorin.SharedRules;

namespace Velmorin;

/// <summary>Puts window, data folder, log and server around the client.</summary>
public static class DesktopGame
{
    const string Name = "Velmorin";
    const double SecondsBetweenTrims = 1.5;

    const string WindowPlaceKey = "WindowPlace";

    /// <summary>With the commit that it was built from.</summary>
    static string Version => typeof(DesktopGame).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? Device.GameVersion;

    static string ProgramAndMachine =>
        $"Velmorin {Version} on {RuntimeInformation.OSDescription} ({RuntimeInformation.ProcessArchitecture}), language {CultureInfo.CurrentUICulture.EnglishName}";

    /// <summary>Until the window is closed.</summary>
    /// <param name="started">For whoever plays in place of a person.</param>
    public static void Play(Arguments arguments, Action<DesktopHost, GameEntryPoint>? started = null)
    {
        NativeHeap.Prepare();
        var (content, folder) = (ContentFolder.Find(), Device.FolderOf(Name, arguments.Data));
        using var onlyOne = DataFolderLock.Take(folder);
        using var file = new GameLog(folder) { ConsoleLevel = LogLevel.Error }.WithUnhandledErrors();
        using var crashReporter = CrashReporterWrapper.Start(content, Device.GameVersion, file);
        var log = new SecretBlankingLogger(crashReporter ?? (ILogger)file);
        using var logging = LogUtil.WriteTo(log);

        // What the first frame needs is made side by side with the window.
        var device = Aside(() => Device.Current(Name, folder) with { Secret = Device.SecretOf(folder) });
        var reading = Aside(() =>
        {
            // Before the screen is known, because a driver may end the start there. Aside, because the first line of a log is slow.
            file.Heading = ProgramAndMachine;
            log.LogInformation("The player's files are in {Folder}", folder);
            return new FileStore(Path.Combine(folder, "settings.json"), log);
        });

        // Sheets and server wait for that frame. Beside it they would double its time, and be ready no sooner.
        var sheets = new Lazy<ConfigService>(() => ConfigLoader.Load(content.PathOf("sheets")));
        var loadingSheets = new Task<ConfigService>(() => sheets.Value);
        var options = new GameServerOptions
        {
            DataFolder = folder,
            ContentFolder = content.Root,
            Sheets = () => sheets.Value,
            Log = file.For("server"),
        };
        if (arguments.Sample is { } sample) SamplePlayers.Install(sample, options);
        using var http = new Http();
        using var server = arguments.Server is null ? new OwnServer(options, http) : null;

        using var gpuTrial = new GpuTrial(() => reading.Result, isWish: arguments.Output == Output.Gpu);
        using var host = new DesktopHost(new DesktopOptions(Name) { Output = arguments.Output, Logs = new OneLog(log), MayTryGpu = gpuTrial.Begin });
        using var store = reading.Result;
        file.Heading = $"{ProgramAndMachine}, {host.Screen}";
        host.Place = WindowPlace.Read(store.GetString(WindowPlaceKey) ?? "");
        DeveloperStart.Prepare(arguments, new PlayerPrefsWrapper(store));
        host.Game.Fonts = GameFonts.Open(content);
        var address = server?.Address ?? Task.FromResult(arguments.Server!);
        address.ContinueWith(_ => host.Quit(), CancellationToken.None, TaskContinuationOptions.OnlyOnFaulted, TaskScheduler.Default);
        var notice = new DamagedSaveNotice(() => server?.SetAside);
        var entry = new GameEntryPoint(host.Game, new ClientPlatform(device.Result, content, store, server ?? (IHttp)http, address, loadingSheets)
        {
            CrashReporter = crashReporter,
            ServerFolder = server is null ? null : folder,
            MoreServices = services =>
            {
                notice.Register(services);
                DeveloperStart.Register(arguments, services);
                services.AddSingleton<GarbageCollector>().OnLoading<GarbageCollector>(LoadingStep.TitleShown, collector => collector.Start());
            },
        });
        host.Game.Root.Life.Start(async () =>
        {
            await entry.Loader.TitleDrawn;
            loadingSheets.Start(TaskScheduler.Default);
            server?.Start(new StoredIdentity(new PlayerPrefsWrapper(store), device.Result), lacksRoom: over => host.Game.MainQueue.Post(() => entry.WaitForRoom(over)));
            host.ShowIcon("slots-symbol-lighthouse");
        });
        host.Game.Root.Life.Start(async () =>
        {
            await host.Game.Frame.Delay(1, Clock.Real);
            gpuTrial.End();
        });
        host.Game.Root.Life.Start(token => ReturnFreeRoom(host.Game, token));
        started?.Invoke(host, entry);
        host.Run(entry.SendWhatIsQueued);
        if (host.Place is { } place) store.SetString(WindowPlaceKey, place.ToString());
        // Without this line at its end, a log tells of a crash.
        log.LogInformation("Velmorin has ended");
        // Says why, if it was the server that ended the game.
        if (address.IsFaulted) address.GetAwaiter().GetResult();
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

        public string? SetAside => server?.SetAside;

        /// <param name="lacksRoom">Gets a task that ends when there is room on the disk.</param>
        public void Start(StoredIdentity player, Action<Task> lacksRoom)
        {
            this.lacksRoom = lacksRoom;
            var (former, id) = (player.RenewLoginId(), player.LoginId.ToString());
            prepare = server => server.Feature<ProfileLoad>().RenewLogin(former, id);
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

    sealed class OneLog(ILogger log) : ILoggerFactory
    {
        public ILogger CreateLogger(string categoryName) => log;

        public void AddProvider(ILoggerProvider provider) => throw new NotSupportedException();

        public void Dispose()
        {
        }
    }
}
