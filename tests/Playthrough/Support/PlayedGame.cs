using Microsoft.Extensions.Time.Testing;

namespace Velmorin.Playthrough;

/// <summary>
/// The whole game without a window, against the real server, on one stepped clock. Derive a test class from it:
/// <code>
/// Start(profile => profile.Profile.PlayerRank = 5);
/// Give("gold", 1000);
/// Show&lt;ProfileWindow&gt;();
/// Tap("ProfileWindow/claimButton");
/// Keep();
/// </code>
/// At the end both whole profiles must be equal, and no error may have been logged that the test did not expect.
/// This file starts and ends the program, <c>PlayedGame.Hands</c> plays it.
/// </summary>
public partial class PlayedGame : IDisposable
{
    const string StartButton = "LoadingScreenUIWindow/startGameButton";

    readonly RecordingLog log = RecordingLog.Start();
    readonly SharedContent content = SharedContent.Borrow();
    HeadlessHost? host;
    ExecutionContext? flow;
    DirectoryInfo? sampleFolder;
    int playersMade;

    public PlayedGame() => Network = new TestNetwork(() => Game, () => Server);

    /// <summary>Of client and server. Set it before the start for another day.</summary>
    public FakeTimeProvider Time { get; set; } = new(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));

    /// <summary>In memory, unless the test sets its own before the start. Its players may use the test commands.</summary>
    public GameServer Server
    {
        get => field ??= new GameServer(ServerOptions);
        set;
    }

    public GameServerOptions ServerOptions => new()
    {
        ContentFolder = SharedContent.Folder.Root,
        Sheets = () => Sheets,
        Clock = Time,
        Log = log,
        Durable = false,
        IsQA = true,
        // A player's id seeds their draws, and a test must meet the same ones each time.
        NewPlayerId = () => LoginHelper.StringToGuid($"player {++playersMade}"),
    };

    public TestNetwork Network { get; }

    /// <summary>The device's settings; they outlive a restart.</summary>
    public IStore Store { get; set; } = new MemoryStore();

    /// <summary>It speaks English, or the language of VELMORIN_LANGUAGE.</summary>
    public Device Device { get; set; } = new("test-device", ChosenLanguage(), ServerMeta.Version, "");

    /// <summary>The game's own, unless the test sets others before the start.</summary>
    public ConfigService Sheets { get; set; } = SharedContent.Sheets;

    /// <summary>From now on the game loads from a store that this test may hold up or break.</summary>
    protected AssetStore OwnAssets() => (AssetStore)(Game.Assets = GameAssets.Open(SharedContent.Folder, Game.Background, seldomDrawn: true));

    /// <summary>Registers a test's own services in place of the game's. Set it before the start.</summary>
    public Action<IServiceCollection>? Services { get; set; }

    /// <summary>Lets the bank's offer open over the window of a shortage, as in the game. Set it before the start.</summary>
    public bool WithShortageOffers { get; set; }

    public HeadlessHost Host => host ?? throw new InvalidOperationException("The game has not been started.");

    public GameEntryPoint Entry { get; private set; } = null!;

    public Game Game => Host.Game;

    public Player Player => Get<Player>();

    public VelmorinGameProfile Profile => Player.Profile;

    public WindowManager Windows => Get<WindowManager>();

    public NetworkErrorWindow Overlay => Entry.Loader.Overlay;

    /// <summary>Every line of client and server so far.</summary>
    public IReadOnlyList<string> LogLines => log.Lines;

    public IReadOnlyList<string> UnexpectedErrors => log.UnexpectedErrors;

    /// <summary>By which the server knows this device.</summary>
    public string LoginId => new StoredIdentity(new PlayerPrefsWrapper(Store), Device).LoginId.ToString();

    public T Get<T>() where T : notnull => (Entry.Loader.Scope ?? throw new InvalidOperationException("The game has no services yet.")).Get<T>();

    /// <summary>Error lines that hold this belong to the test, and one must come.</summary>
    public void ExpectError(params string[] parts) => Array.ForEach(parts, log.ExpectError);

    /// <summary>Into the game, as a new player who has seen all tutorials.</summary>
    /// <param name="prepare">Changes the profile on the server before it is loaded.</param>
    public void Start(Action<VelmorinGameProfile>? prepare = null, bool tutorials = false) => Start((profile, _) => prepare?.Invoke(profile), tutorials);

    /// <summary>Into the game, as one of the sample players. For another time of day than the usual one they are played anew.</summary>
    public void Start(Sample sample, Action<VelmorinGameProfile, RulesHost>? prepare = null, bool tutorials = false)
    {
        sampleFolder = Directory.CreateTempSubdirectory("played");
        var options = ServerOptions with { DataFolder = sampleFolder.FullName };
        SamplePlayers.Install(sample, options);
        Server = new GameServer(options);
        Store.SetString(StoredIdentity.LoginIdKey, SamplePlayers.LoginId);
        Start(prepare ?? ((_, _) => { }), tutorials);
    }

    /// <inheritdoc cref="Start(Action{VelmorinGameProfile}?, bool)"/>
    public void Start(Action<VelmorinGameProfile, RulesHost> prepare, bool tutorials = false)
    {
        var player = new ScriptedPlayer(Server, LoginId).Load();
        if (!tutorials) SkipTutorials(player.Profile);
        Server.RunAs(new Caller(player.Profile._id, Server.Profiles), () =>
        {
            prepare(player.Profile, player.Rules);
            return Server.Profiles.Store(player.Profile);
        });
        Launch();
        SetSail();
        if (TopWindow is OfflineRewardsWindow) Press(Key.Escape);
    }

    protected const string ServerFolder = "/home/mira/Velmorin";

    /// <summary>Starts the program, up to the loading screen's buttons or the error overlay.</summary>
    public void Launch()
    {
        host = new HeadlessHost(time: Time, logs: log) { StandsStill = () => Network.UnderWay > 0 };
        (Game.Assets, Game.Fonts) = (content, content.Fonts);
        var platform = new ClientPlatform(Device, SharedContent.Folder, Store, Network, Task.FromResult(Server.Url), Task.FromResult(Sheets))
        {
            ServerFolder = ServerFolder,
            MoreServices = services =>
            {
                // A blur would draw the screen at each window.
                if (!Pictures.AreWanted) services.OnLoading<Game>(LoadingStep.TitleShown, game => ControlServices.Of(game).Blur = null);
                if (!WithShortageOffers) services.AddDoor<Doors.ShortageOffer, Game>((_, _) => Task.CompletedTask);
                Services?.Invoke(services);
            },
        };
        Entry = new GameEntryPoint(Game, platform);
        flow = ExecutionContext.Capture();
        WaitForTitle();
    }

    public void WaitForTitle() => Until(() => Game.Root.Find(StartButton) is not null || Overlay.Active, 400);

    /// <summary>Presses the start button and waits for the first screen or the error overlay.</summary>
    public void SetSail()
    {
        Assert.False(Overlay.Active, Overlay.Text + "\n" + string.Join('\n', log.Errors));
        Find<UIButton>(StartButton).Click();
        Until(() => Entry.Loader.IsGameStarted || Overlay.Active, 200);
        Settle();
    }

    /// <summary>Ends the program without a word: what was not sent is lost.</summary>
    public void Kill()
    {
        host?.Dispose();
        (host, Network.UnderWay) = (null, 0);
    }

    /// <summary>Closes the program as a player does, and comes back into the game after that time.</summary>
    public void Restart(TimeSpan away = default)
    {
        Host.Run(Entry.SendWhatIsQueued);
        Kill();
        Time.Advance(away);
        Launch();
        SetSail();
    }

    /// <summary>Waits for the loading screen of a reload that the given action brings about.</summary>
    public void Reload(Action? cause = null)
    {
        var before = Entry.Loader;
        (cause ?? Entry.ReloadGame)();
        Until(() => Entry.Loader != before);
        WaitForTitle();
    }

    /// <summary>Sends what is queued, whatever holds it, and compares the whole profile with the server's.</summary>
    public void Sync()
    {
        var provider = Get<GameProfileProvider>();
        // Between long frames there may always be a new command.
        InFramesOf(1 / 60d, () => Until(() =>
        {
            foreach (var blocker in provider.SendCommandsBlockers.ToArray()) provider.RemoveSendCommandBlocker(blocker);
            provider.SendNow();
            return provider.IsQuiet;
        }, 200, "all commands are sent"));
        Assert.False(Overlay.Active, Overlay.Text + "\n" + string.Join('\n', log.Errors));
        var (own, stored) = (RulesJson.Write(Profile), RulesJson.Write(Server.Profiles.Find(Profile._id)));
        if (own != stored) Assert.Fail("The client's profile != the server's:\n" + JsonUtils.GetJsonDiff(own, stored));
    }

    public void Dispose()
    {
        try
        {
            // The test's own thread context and clock have ended with its method.
            if (host is not null) ExecutionContext.Run(flow!, _ => End(), null);
        }
        finally
        {
            Kill();
            Server.Dispose();
            sampleFolder?.Delete(recursive: true);
            content.GiveBack();
            log.Dispose();
            GC.SuppressFinalize(this);
        }
        log.AssertErrorsAsExpected();
    }

    void End()
    {
        SynchronizationContext.SetSynchronizationContext(Game.MainQueue);
        if (Entry.Loader.IsGameStarted && !Overlay.Active) Sync();
        Kill();
    }

    void SkipTutorials(VelmorinGameProfile profile)
    {
        profile.Tutorial.MainTutorialCompleted = true;
        foreach (var id in Sheets.GetConfigDataProvider<TutorialConfigDataProvider>().Tutorials.Keys)
        {
            profile.Tutorial.TutorialProgress[id] = new TutorialProgress(true, 0);
        }
    }

    static string ChosenLanguage() =>
        Environment.GetEnvironmentVariable("VELMORIN_LANGUAGE") is { Length: > 0 } chosen ? Enum.Parse<SystemLanguage>(chosen).Tag : "en";
}
