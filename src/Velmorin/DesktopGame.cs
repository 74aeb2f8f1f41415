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

    /// <summary>Until the window is closed.</summary>
    /// <param name="started">For whoever plays in place of a person.</param>
    public static void Play(Arguments arguments, Action<DesktopHost, GameEntryPoint>? started = null)
    {
        using var heap = new NativeHeap();
        var (content, device) = (ContentFolder.Find(), Device.Current(Name, arguments.Data));
        using var onlyOne = DataFolderLock.Take(device.DataFolder);
        using var file = new GameLog(device.DataFolder) { ConsoleLevel = LogLevel.Error }.WithUnhandledErrors();
        using var crashReporter = CrashReporterWrapper.Start(content, device, file);
        var log = new SecretBlankingLogger(crashReporter ?? (ILogger)file);
        using var logging = LogUtil.WriteTo(log);

        // Both take longer than the window, and its first frames need neither.
        var sheets = Task.Run(() => ConfigLoader.Load(content.PathOf("sheets")));
        var options = new GameServerOptions
        {
            DataFolder = device.DataFolder,
            ContentFolder = content.Root,
            Sheets = () => sheets.Result,
            Log = file.For("server"),
        };
        if (arguments.Sample is { } sample) SamplePlayers.Install(sample, options);
        using var server = arguments.Server is null ? new OwnServer(options) : null;

        // The first JSON of a process takes as long as opening the window.
        var reading = Task.Factory.StartNew(() => new FileStore(Path.Combine(device.DataFolder, "settings.json"), log), TaskCreationOptions.LongRunning);
        using var http = new Http();
        using var host = new DesktopHost(new DesktopOptions(Name) { Output = arguments.Output, Logs = new OneLog(log) });
        using var store = reading.Result;
        DeveloperStart.Prepare(arguments, new PlayerPrefsWrapper(store));
        host.Game.Fonts = GameFonts.Open(content);
        var address = server?.Address ?? Task.FromResult(arguments.Server!);
        address.ContinueWith(_ => host.Quit(), CancellationToken.None, TaskContinuationOptions.OnlyOnFaulted, TaskScheduler.Default);
        var notice = new DamagedSaveNotice(() => server?.SetAside);
        var entry = new GameEntryPoint(host.Game, new ClientPlatform(device, content, store, http, address, sheets)
        {
            CrashReporter = crashReporter,
            MoreServices = services =>
            {
                notice.Register(services);
                DeveloperStart.Register(arguments, services);
            },
        });
        host.ShowIcon("slots-symbol-lighthouse");
        started?.Invoke(host, entry);
        host.Run(entry.SendWhatIsQueued);
        // Says why, if it was the server that ended the game.
        address.GetAwaiter().GetResult();
    }

    /// <summary>The game server inside the program, started aside.</summary>
    sealed class OwnServer : IDisposable
    {
        GameServer? server;

        public OwnServer(GameServerOptions options) => Address = Task.Run(async () =>
        {
            server = new GameServer(options);
            await server.ListenAsync();
            return server.Url;
        });

        public Task<string> Address { get; }

        public string? SetAside => server?.SetAside;

        public void Dispose()
        {
            Task.WaitAny(Address);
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
