using Velmorin.PortalSdk.Config;

namespace Velmorin.Client.Start;

/// <summary>The services that outlive reloads. The first frame needs some of them, so they are made without a container.</summary>
public sealed class ProcessServices
{
    readonly IHttp http;
    readonly TellingBrowser browser;
    readonly RequestSender sender;
    readonly StoredIdentity identity;
    readonly PlayerClock clock;
    QuilloraBootstrap? portal;

    /// <summary>From here on the commands and rules of this flow of calls keep the game's time.</summary>
    public ProcessServices(Game game, ClientPlatform platform)
    {
        (Game, Platform) = (game, platform);
        RulesClock.TakeTimeFrom(clock = new PlayerClock(game.Clocks));
        Prefs = new PlayerPrefsWrapper(platform.Store);
        http = FullDisk = new FullDisk(new HostedHttp(platform.Http, platform.Host), game, platform.ServerFolder);
        browser = new TellingBrowser(game.Host, address => BrowserMissing?.Invoke(address));
        sender = new RequestSender(http, game, platform.Device);
        identity = new StoredIdentity(Prefs, platform.Device);
        BuiltInTexts = new LocalizationInBuild(Prefs, platform.Device);
        HealthChecker = new ServersHealthChecker(http, Prefs);
        Support = new SupportHelper(Prefs, identity, platform.Device, browser, Pages);
        Atlases = new AddressablesSpriteAtlasLoader(game.Assets);
        LowRes = new LowResProvider(game);
        game.Input.Bind(WindowContainer.CloseAction, Key.Escape);
        game.Input.Bind(TwoButtonsWindow.ConfirmInputAction, Key.Enter);
    }

    /// <summary>A page was to open. Names its address, if the player can still use it.</summary>
    public event Action<string>? BrowserMissing;

    public Game Game { get; }
    public ClientPlatform Platform { get; }
    public PlayerPrefsWrapper Prefs { get; }
    public GameSettings GameSettings { get; } = new();
    public LocalizationInBuild BuiltInTexts { get; }
    public ServersHealthChecker HealthChecker { get; }
    public ClickHouseAnalyticsClient Funnel => field ??= new(sender, Prefs, identity, Settings, Platform.Device, Game);
    public FollowedDots FollowedDots { get; } = [];
    public ISupport Support { get; }
    public FullDisk FullDisk { get; }
    public AddressablesSpriteAtlasLoader Atlases { get; }
    public LowResProvider LowRes { get; }

    /// <summary>Not read before the first frame: the first use of the JSON serializer is slow.</summary>
    ClientSettings Settings => field ??= ClientSettings.Read(Platform.Content.ReadText("settings/client.json"));

    /// <summary>Known before the first scope is built.</summary>
    string Host => Platform.Host.IsCompletedSuccessfully ? Platform.Host.Result : "";

    /// <summary>A container disposes of nothing that it was given.</summary>
    public void AddTo(IServiceCollection services)
    {
        var application = new ApplicationUtils(Pages(), browser);
        // Nothing waits for a visit of the portal that hasn't begun, so its address is of no use.
        var silently = new TellingBrowser(Game.Host, _ => BrowserMissing?.Invoke(""));
        portal ??= new QuilloraBootstrap(QuilloraConfig.Load(Platform.Content.PathOf("settings/portal.json")), Host,
            new PortalMachine(Prefs, http, silently).PlatformFor(Game, Platform.Device), application, Prefs, sender, Settings);
        services.AddSingleton(Game).AddSingleton(Game.Assets).AddSingleton<IBrowser>(browser).AddSingleton(Platform.Device).AddSingleton(Platform.Content)
            .AddSingleton(Prefs).AddSingleton(Settings).AddSingleton(GameSettings).AddSingleton(application)
            .AddSingleton(clock).AddSingleton<TimeProvider>(clock)
            .AddSingleton(http).AddSingleton(sender).AddSingleton(identity).AddSingleton(portal)
            .AddSingleton(BuiltInTexts).AddSingleton(Funnel).AddSingleton(Support).AddSingleton(Atlases).AddSingleton(LowRes)
            .AddSingleton(FollowedDots);
    }

    PortalPages Pages() => PortalPages.Read(Platform.Content.ReadText("settings/pages.json"), Host);
}
