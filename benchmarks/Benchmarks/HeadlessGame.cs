using Velmorin.Client.Start;

namespace Velmorin.Benchmarks;

/// <summary>The whole game at its first screen, without a window but with its workers, against a server in memory.</summary>
sealed class HeadlessGame : IDisposable
{
    const string StartButton = "LoadingScreenUIWindow/startGameButton";

    readonly SKSurface surface = Images.NewSurface(1920, 1080);
    readonly GameServer server;
    readonly Http http;
    readonly DirectoryInfo? sampleFolder;
    readonly GameEntryPoint entry;

    /// <param name="sample">Without one a new player plays.</param>
    /// <param name="prepare">Changes the sample player before the game begins.</param>
    public HeadlessGame(ConfigService sheets, Sample? sample = null, Action<VelmorinGameProfile>? prepare = null)
    {
        var content = ContentFolder.Find();
        var store = new MemoryStore();
        var options = new GameServerOptions { ContentFolder = content.Root, Sheets = () => sheets, Clock = Host.Time, Durable = false };
        if (sample is { } who)
        {
            sampleFolder = Directory.CreateTempSubdirectory("benchmark");
            SamplePlayers.Install(who, options = options with { DataFolder = sampleFolder.FullName });
            store.SetString(StoredIdentity.LoginIdKey, SamplePlayers.LoginId);
        }
        server = new GameServer(options);
        if (prepare is not null)
        {
            var profile = new ScriptedPlayer(server, SamplePlayers.LoginId).Load().Profile;
            prepare(profile);
            server.RunAs(new Caller(profile._id, server.Profiles), () => server.Profiles.Store(profile));
        }
        http = new Http(server.CreateHandler());
        Host.Game.Fonts = GameFonts.Open(content);
        entry = new GameEntryPoint(Host.Game, new ClientPlatform(new Device("benchmark", "en", ServerMeta.Version, ""), content, store, http,
            Task.FromResult(server.Url), Task.FromResult(sheets))
        {
            MoreServices = services => services.AddSingleton<ITutorialModule, NoLessons>(),
        });
        Until(() => Host.Game.Root.Find(StartButton) is not null);
        ((UIButton)Host.Find(StartButton)).Click();
        Until(() => entry.Loader.IsGameStarted);
        Frames(30);
    }

    public HeadlessHost Host { get; } = new(usesWorkers: true);

    public T Get<T>() where T : notnull => entry.Loader.Scope!.Get<T>();

    /// <param name="first">Happens inside the first of them, as a tap does.</param>
    public double[] Frames(int count, Action? first = null)
    {
        if (first is not null) Host.Game.MainQueue.Post(first);
        return FrameTimes.Frames(Host, surface, count);
    }

    public void Dispose()
    {
        Host.Dispose();
        http.Dispose();
        server.Dispose();
        surface.Dispose();
        sampleFolder?.Delete(recursive: true);
    }

    void Until(Func<bool> condition)
    {
        while (!condition())
        {
            if (entry.Loader.Overlay.Active) throw new InvalidOperationException(entry.Loader.Overlay.Text);
            Frames(1);
        }
    }

    /// <summary>A new player's first lesson would cover what is measured.</summary>
    sealed class NoLessons : ITutorialModule
    {
        public void Trigger(string trigger)
        {
        }
    }
}
