using System.Diagnostics;
using System.Text.RegularExpressions;
using Velmorin.Client.Start;
using static Velmorin.Client.Ui.MainChangeController;

namespace Velmorin.Benchmarks;

/// <summary>
/// The program itself in a real window: the veteran visits every main screen and opens every window over the town, and then
/// does it all once more. Windows are found by themselves; <see cref="WindowSubjects"/> says what they are shown with.
/// </summary>
sealed class WindowTour(DesktopHost host, GameEntryPoint entry, Action<Visit> tell)
{
    /// <summary>An opening lasts at least so long, and so long after the window has faded in: by then what it loads has come.</summary>
    const int OpeningFrames = 27, FramesAtRest = 8;
    const int StandingFrames = 60;
    const string StartButton = "LoadingScreenUIWindow/startGameButton";

    static readonly MainType[] tabs = [MainType.home, MainType.storage, MainType.city, MainType.fellow, MainType.stage, MainType.village];

    /// <summary>These belong to the start.</summary>
    static readonly Type[] beforeTheGame = [typeof(LoadingScreenUIWindow), typeof(ChangeServerWindow)];

    readonly FrameWatch watch = new(host);
    readonly HashSet<Type> mainWindows = [typeof(VillageMainUIWindow)];

    Frame Frame => host.Game.Frame;

    GameUi Ui => entry.Loader.Scope!.Get<GameUi>();

    WindowManager Windows => Ui.Windows;

    /// <summary>A data folder with the veteran. Made by another process than the one that plays, which must come to the game cold.</summary>
    public static DirectoryInfo NewDataFolder()
    {
        var folder = Directory.CreateTempSubdirectory("tour");
        SamplePlayers.Install(Sample.Veteran, new GameServerOptions { DataFolder = folder.FullName, ContentFolder = ContentFolder.Find().Root });
        using var settings = new FileStore(Path.Combine(folder.FullName, "settings.json"), Microsoft.Extensions.Logging.Abstractions.NullLogger.Instance);
        DeveloperStart.Prepare(new Arguments { Sample = Sample.Veteran }, new PlayerPrefsWrapper(settings));
        return folder;
    }

    /// <summary>From the title to the first screen.</summary>
    public async Task Arrive()
    {
        await Frame.Until(() => host.Game.Root.Find(StartButton) is not null);
        // As long as a quick player takes to find it.
        await Frame.Delay(1, Clock.Real);
        ((UIButton)host.Game.Root.Find(StartButton)!).Click();
        await Frame.Until(() => entry.Loader.IsGameStarted);
        await Frame.Delay(1, Clock.Real);
        await CloseAllOverMainScreen();
    }

    /// <param name="isFirst">False for the rounds after the first.</param>
    /// <param name="only">Leaves out the tabs and windows whose names don't match.</param>
    public async Task Round(bool isFirst, string only = "")
    {
        foreach (var tab in tabs.Where(tab => Regex.IsMatch($"tab {tab}", only))) await VisitTab(tab, isFirst);
        if (Windows.LastOpenedWindow is not VillageMainUIWindow) await Ui.MainScreens.Open(MainType.village);

        var subjects = new WindowSubjects(entry.Loader.Scope!);
        await subjects.Prepare();
        var windows = typeof(UIWindowBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(UIWindowBase)) && !type.IsAbstract)
            .Except([.. beforeTheGame, .. mainWindows]).Where(type => Regex.IsMatch(type.Name, only)).OrderBy(type => type.Name, StringComparer.Ordinal);
        foreach (var window in windows) await VisitWindow(window, subjects, isFirst);
    }

    async Task VisitTab(MainType tab, bool isFirst)
    {
        tell(await Open($"tab {tab}", isFirst, () => Ui.MainScreens.Open(tab)));
        // Pop-ups come with the first visit at home.
        await CloseAllOverMainScreen();
        mainWindows.Add(Windows.LastOpenedWindow!.GetType());
        tell(new($"tab {tab}", Part.Standing, await watch.Frames(StandingFrames)));
    }

    async Task VisitWindow(Type window, WindowSubjects subjects, bool isFirst)
    {
        try
        {
            var visit = await Open(window.Name, isFirst, subjects.Opener(window));
            if (host.Game.Root.Find(window.Name) is null) throw new InvalidOperationException("It did not stay open.");
            tell(visit);
        }
        catch (Exception why)
        {
            tell(new(window.Name, Part.NotReached, [], why.GetBaseException().Message));
        }
        await CloseAllOverMainScreen();
    }

    async Task<Visit> Open(string name, bool isFirst, Func<Task> show)
    {
        var (wait, programs) = (0d, 0);
        var frames = await watch.Frames(OpeningFrames, async () =>
        {
            var clock = Stopwatch.StartNew();
            await show();
            while (Windows.LastOpenedWindow is { IsLeaving: false, StateChanger.CurrentState: UIStateChanger.OffState }) await Frame.LateUpdate();
            (wait, programs) = (clock.Elapsed.TotalMilliseconds, DesktopHost.GpuPrograms);
            await Frame.Until(() => Windows.LastOpenedWindow!.IsStill);
            await Frame.Next(FramesAtRest);
        });
        return new(name, isFirst ? Part.First : Part.Later, frames) { Wait = wait, Programs = DesktopHost.GpuPrograms - programs };
    }

    public async Task CloseAllOverMainScreen()
    {
        // The screen before may still be fading, and would count as the one that stays.
        await Frame.Until(() => !Windows.LastOpenedWindow!.Parent!.Children.Any(window => window is UIWindowBase { IsLeaving: true }));
        while (Windows.CountActiveWindows > 1)
        {
            await Windows.Hide(Windows.LastOpenedWindow!);
            // The next pop-up waits a moment.
            await Frame.Delay(Windows.LastOpenedWindow is HomeMainWindow ? 0.5 : 0.03);
        }
    }
}

enum Part { First, Later, Standing, NotReached }

/// <summary>The frames of one part of the tour.</summary>
sealed record Visit(string Name, Part Part, FrameCost[] Frames, string Why = "")
{
    /// <summary>Milliseconds from asking for a window until it begins to fade in.</summary>
    public double Wait { get; init; }

    /// <summary>Compiled for a GPU since then, each while a frame waited.</summary>
    public int Programs { get; init; }
}
