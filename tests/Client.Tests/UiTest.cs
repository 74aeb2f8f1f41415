using Microsoft.Extensions.DependencyInjection.Extensions;
using Velmorin.Client.Start;

namespace Velmorin.Client.Tests;

/// <summary>The game's services without a window, a server or a player: what tests of controls start from.</summary>
public abstract class UiTest : IDisposable
{
    static readonly Lazy<ConfigService> sheets = new(() => ConfigLoader.Load(ContentFolder.Find().PathOf("sheets")));

    readonly RecordingLog log = RecordingLog.Start();
    readonly GameLifetimeScope scope;

    protected UiTest(Action<IServiceCollection>? services = null)
    {
        Host = new HeadlessHost(logs: log);
        var content = ContentFolder.Find();
        Game.Fonts = GameFonts.Open(content);
        var platform = new ClientPlatform(new Device("", "en", "1.1.0", ""), content, new MemoryStore(), new NoNetwork(), Task.FromResult(""), Task.FromResult(Sheets))
        {
            MoreServices = collection =>
            {
                // The rest of the scene comes with the tests that are about it.
                collection.RemoveAll<SceneService>()
                    .AddLayer<WindowContainer>(SceneLayer.Windows).AddLayer<FlyText>(SceneLayer.OverWindows).AddLayer<Tooltips>(SceneLayer.Tooltips)
                    .AddSingleton<IWindowLoader>(provider => new TestLoader(new WindowLoader(provider)))
                    .AddSingleton<ITutorialModule>(Tutorial).AddSingleton<INetworkErrorWindow>(NetworkError);
                services?.Invoke(collection);
            },
        };
        var (process, reload) = (new ProcessServices(Game, platform), new NoReload());
        scope = new GameLifetimeScope(process, new ScopeNode(Game), Sheets, new NetworkErrorWindow(process.BuiltInTexts, process.Prefs, process.Support, reload), reload);
        ControlServices.Of(Game).Blur = null;
        if (Environment.GetEnvironmentVariable("VELMORIN_LANGUAGE") is { Length: > 0 } chosen) Localization.ChangeLanguage(Enum.Parse<SystemLanguage>(chosen));
        (Container, Windows, Loader) = (Service<WindowContainer>(), Service<WindowManager>(), (TestLoader)Service<IWindowLoader>());
    }

    /// <summary>The game's own sheets and texts, read once for all tests.</summary>
    protected static ConfigService Sheets => sheets.Value;

    protected T Service<T>() where T : notnull => scope.Get<T>();

    protected HeadlessHost Host { get; }

    protected Game Game => Host.Game;

    /// <summary>English, or the language of VELMORIN_LANGUAGE: to see whether all texts of the gallery fit.</summary>
    protected LocalizationManager Localization => Service<LocalizationManager>();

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

    sealed class NoNetwork : IHttp
    {
        public Task<HttpReply> Send(HttpCall call, CancellationToken token = default) => Task.FromResult(new HttpReply(0, [], "No server"));
    }

    sealed class NoReload : IGameReload
    {
        public void ReloadGame() => throw new NotSupportedException();
    }
}
