using Microsoft.Extensions.DependencyInjection;

namespace Velmorin.Client.Tests;

/// <summary>A game without a window, with fonts, texts and a window manager: what every test of the screen starts from.</summary>
public abstract class UiTest : IDisposable
{
    static readonly Lazy<ConfigService> sheets = new(() => ConfigLoader.Load(ContentFolder.Find().PathOf("sheets")));

    readonly RecordingLog log = RecordingLog.Start();
    readonly IServiceProvider provider;

    protected UiTest(Action<IServiceCollection>? services = null)
    {
        Host = new HeadlessHost(logs: log);
        RulesClock.TakeTimeFrom(Host.Time);
        Game.Fonts = GameFonts.Open(ContentFolder.Find());
        if (Environment.GetEnvironmentVariable("VELMORIN_LANGUAGE") is { Length: > 0 } chosen) Localization.ChangeLanguage(Enum.Parse<SystemLanguage>(chosen));
        Localization.SpeakIn(Game);
        Game.Input.Bind("UI/Close", Key.Escape);
        Container = new WindowContainer().Fill();
        var scope = new ScopeNode(Game) { Container };

        var collection = new ServiceCollection().AddSingleton(Localization).AddSingleton<ILocalization>(Localization).AddSingleton(Game).AddSingleton(scope);
        collection.AddSingleton<Pools>().AddSingleton<FlyText>().AddSingleton<Tooltips>();
        services?.Invoke(collection);
        provider = collection.BuildServiceProvider();
        scope.Add(Service<FlyText>());
        scope.Add(Service<Tooltips>());
        Loader = new TestLoader(new WindowLoader(provider));
        Windows = new WindowManager(Game, Container, Loader, Tutorial, NetworkError);
    }

    /// <summary>The game's own sheets and texts, read once for all tests.</summary>
    protected static ConfigService Sheets => sheets.Value;

    protected T Service<T>() where T : notnull => provider.GetRequiredService<T>();

    protected HeadlessHost Host { get; }

    protected Game Game => Host.Game;

    /// <summary>English, or the language of VELMORIN_LANGUAGE: to see whether all texts of the gallery fit.</summary>
    protected LocalizationManager Localization { get; } = new(Sheets, new PlayerPrefsWrapper(new MemoryStore()), new Device("", "en", "1.1.0", ""));

    protected WindowContainer Container { get; }

    protected WindowManager Windows { get; }

    protected TestLoader Loader { get; }

    protected TutorialLog Tutorial { get; } = new();

    protected NetworkErrorLog NetworkError { get; } = new();

    /// <summary>Any other error line fails the test.</summary>
    protected void ExpectError(string part) => log.ExpectError(part);

    public void Dispose()
    {
        Host.Dispose();
        Game.Fonts.Dispose();
        log.Dispose();
        log.AssertErrorsAsExpected();
        GC.SuppressFinalize(this);
    }

    /// <summary>Loads windows as the game does, but later or never when a test wants that.</summary>
    protected sealed class TestLoader(IWindowLoader inner) : IWindowLoader
    {
        /// <summary>Every load waits for it.</summary>
        public Func<Type, Task> Before { get; set; } = _ => Task.CompletedTask;

        public async Task<UIWindowBase?> Load(Type window, Node container, Action<UIWindowBase> prepare)
        {
            await Before(window);
            return await inner.Load(window, container, prepare);
        }

        public void Release(UIWindowBase window) => inner.Release(window);
    }

    protected sealed class TutorialLog : ITutorialModule
    {
        readonly List<string> triggers = [];

        public void Trigger(string trigger) => triggers.Add(trigger);

        /// <summary>What came since the last call.</summary>
        public string[] Taken()
        {
            string[] taken = [.. triggers];
            triggers.Clear();
            return taken;
        }
    }

    protected sealed class NetworkErrorLog : INetworkErrorWindow
    {
        public int Shown { get; private set; }

        public void ShowNetworkError() => Shown++;
    }
}
