using System.Runtime.CompilerServices;

namespace Velmorin.Client.Start;

/// <summary>
/// From an empty scene to the loading screen, and from its start button to the first screen. What features do on the way,
/// they have registered themselves: see <see cref="LoadingStep"/>.
/// </summary>
public sealed class GameLoader
{
    const float ConfigsLoadGoal = 0.2f;
    const float AlmostDone = 0.9f;

    /// <summary>Seconds. A picture that can't be read must not hold up the start.</summary>
    const double LongestPictureWait = 1;

    /// <summary>A scene that begins with the first screen is asked for within these.</summary>
    const int CalmFrames = 3;

    /// <summary>Seconds. Whatever the first screen waits for, the player sees it then.</summary>
    const double LongestCurtain = 4;

    /// <summary>The first that the server's refusal holds says what the player reads.</summary>
    static readonly (string Marker, string Key)[] loadErrors =
    [
        (ServerErrors.UpdateVersion, "#update_version_error"),
        (ServerErrors.Maintenance, "#maintenance_error"),
        (ServerErrors.SteamAuth, "#steam_auth_error"),
        (ServerErrors.WrongRegion, "#wrong_region_error"),
    ];

    readonly ProcessServices process;
    readonly ScopeNode scene;
    readonly IGameReload reload;
    readonly LoadingGameBar loadingGameBar;
    readonly Node loadingBG;
    readonly List<AssetHandle<Sprite>> preloaded = [];
    LoadingScreenUIWindow loadingScreen = null!;

    public GameLoader(ProcessServices process, ScopeNode scene, IGameReload reload)
    {
        (this.process, this.scene, this.reload) = (process, scene, reload);
        loadingGameBar = new LoadingGameBar(process.BuiltInTexts, process.Prefs, process.Platform.Device);
        var backdrop = TitleScene.Backdrop();
        scene.Add(loadingBG = new Node { backdrop, TitleScene.Name(), loadingGameBar }.Fill());
        scene.Add(Overlay = new NetworkErrorWindow(process.BuiltInTexts, process.Prefs, process.Support, reload));
        process.FullDisk.Noticed += TellOfFullDisk;
        process.BrowserMissing += TellOfMissingBrowser;
        scene.Life.OnEnd(() =>
        {
            process.FullDisk.Noticed -= TellOfFullDisk;
            process.BrowserMissing -= TellOfMissingBrowser;
            preloaded.ForEach(picture => picture.Release());
        });
        TitleDrawn = WaitForTitle(backdrop);
    }

    /// <summary>Null until sheets and servers are known.</summary>
    public GameLifetimeScope? Scope { get; private set; }

    public NetworkErrorWindow Overlay { get; }

    /// <summary>The player sees the title. Nothing that can wait comes before that.</summary>
    public Task TitleDrawn { get; }

    public bool IsGameStarted { get; private set; }

    public void PreloadGame() => RunPhase(Preload, "#server_error");

    public void LoadProfile() => RunPhase(() => Start(Scope!), "#profile_load_error");

    void TellOfFullDisk(string folder, Task over) => Overlay.ShowUntil(over, string.Format(process.BuiltInTexts.GetTranslation("#no_room_error"), folder));

    void TellOfMissingBrowser(string address)
    {
        var text = process.BuiltInTexts.GetTranslation(address.Length > 0 ? "#no_browser_address" : "#no_browser");
        if (address.Length > 0) (process.Game.Host.Clipboard, text) = (address, text + "\n" + address);
        if (Overlay.IsShownAndActive) Overlay.AddLine(text);
        else Scope?.Get<GameUi>().Inform(text);
    }

    async Task WaitForTitle(Picture backdrop)
    {
        var (clocks, frame) = (process.Game.Clocks, process.Game.Frame);
        var latest = clocks.Real + LongestPictureWait;
        do await frame.End(scene.Life);
        while (backdrop.Sprite is null && clocks.Real < latest);
    }

    async Task Preload()
    {
        loadingGameBar.SetLoadingBarWithAnimation(ConfigsLoadGoal);
        await TitleDrawn;
        Log("Started", nameof(PreloadGame));
        var configs = await process.Platform.Sheets.WaitAsync(scene.Life);
        Report(FunnelsNumEnum.ConfigsLoaded);
        Log($"Loaded configs: {configs.Tables.Count}", nameof(PreloadGame));
        process.Game.Root.Life.Start(process.LowRes.Init);
        await process.Platform.Host.WaitAsync(scene.Life);
        if (process.GameSettings.ServersPriority is null) await process.Game.Frame.Until(() => process.GameSettings.ServersPriority is not null, scene.Life);

        var scope = Scope = new GameLifetimeScope(process, scene, configs, Overlay, reload);
        if (!await FindServer(scope))
        {
            Overlay.Show("#no_internet_error");
            return;
        }
        Log("Scope finished", nameof(PreloadGame));
        if (!scope.Get<RequiredAppVersionConfigProvider>().IsValidVersion(Version.Parse(process.Platform.Device.Version), ApplicationUtils.PlatformName))
        {
            Overlay.Show("#update_version_error");
            return;
        }

        loadingGameBar.SetLoadingBarWithAnimation(AlmostDone);
        loadingScreen = await scope.Get<WindowManager>().Show(new LoadingScreenUIWindow.ShowData(LoadProfile));
        Report(FunnelsNumEnum.LoadingScreenLoaded);
        await Run(LoadingStep.TitleShown);
        loadingScreen.ShowButtons();
        Log("Loading finished", nameof(PreloadGame));
        loadingBG.Active = loadingGameBar.Active = false;
        // The first profile of a process takes a quarter of a second to read and write. Better now than after the press.
        await process.Game.Background.Run(() => RulesJson.Copy(new VelmorinGameProfile()));
    }

    /// <summary>False when no server answers, or none is known that the player could begin on.</summary>
    async Task<bool> FindServer(GameLifetimeScope scope)
    {
        var regions = process.GameSettings.ServersPriority!.Servers;
        if (regions.Count == 0) return false;
        var servers = scope.Get<LocalServerInfoStorage>();
        await servers.RequestServersListFromServer();
        if (servers.GetSelectedServerName().Length > 0) return true;
        // The best region names none: the player may choose one of another.
        await Task.WhenAll(regions.Skip(1).Select(region => servers.RequestServersListFromServer(region.ServerRegionName)));
        return servers.FirstRegionWithServers is not null;
    }

    async Task Start(GameLifetimeScope scope)
    {
        var (servers, windows) = (scope.Get<LocalServerInfoStorage>(), scope.Get<WindowManager>());
        servers.PrepareForStartGame();
        Log("[LoadProfileBlock] Started", nameof(LoadProfile));
        loadingScreen.Bar.UpdateBar(0);
        loadingScreen.Bar.SetLoadingBarWithAnimation(AlmostDone);
        if (Accepted(await scope.Get<GameProfileProvider>().LoadProfile(scene.Life)) is not { } profile) return;
        TrySetBugtrackerInfo(profile);
        Report(FunnelsNumEnum.ProfileLoaded);
        loadingScreen.Bar.SetLoadingBarWithAnimation(1);

        await Run(LoadingStep.LoadActivities, LoadingStep.ActivityModules, LoadingStep.StartActivities);
        Report(FunnelsNumEnum.ServerActivitiesLoaded);
        Log("[LoadProfileBlock] Finished load profile", nameof(LoadProfile));
        loadingScreen.Bar.SetRedeem(profile.PlayerRedeem);
        servers.ChangePlayerName(profile.Profile.PlayerName);
        LocalServerInfoStorage.ChangePlayerRedeem(process.Prefs, profile.PlayerRedeem);

        await Task.WhenAll([PreloadAssets(scope.Get<Constants>()), .. WorkOf(LoadingStep.Preload).Select(work => work.Run(scope))]);
        Report(FunnelsNumEnum.AssetsLoaded);
        await Run(LoadingStep.RestorePurchases);
        await loadingScreen.Bar.Finish();
        LowerCurtain();
        await Run(LoadingStep.FirstScreen);
        await Run(LoadingStep.Producers);

        Log("[LoadProfileBlock] finished", nameof(LoadProfile));
        windows.Hide<LoadingScreenUIWindow>();
        Report(FunnelsNumEnum.LoadingFinished);
        process.Prefs.SetString(LoadingGameBar.LastLaunchedAppVersionKey, process.Platform.Device.Version);
        scope.Get<NoCommandActivityWatchdog>().IsGameStarted = IsGameStarted = true;
        await Run(LoadingStep.AfterLoading);
        await RaiseCurtain(scope);
        // The title doesn't come back.
        await process.Game.Frame.Until(() => !loadingScreen.Active, scene.Life);
        process.Game.SweepAll();
    }

    /// <summary>The title with its full bar stays in front, while the first screen, and a scene that begins on it, come behind it.</summary>
    void LowerCurtain()
    {
        loadingGameBar.StopTween();
        loadingGameBar.UpdateBar(1);
        loadingBG.Add(TitleScene.Tagline());
        loadingBG.Active = loadingGameBar.Active = loadingBG.TakesPointer = true;
        loadingBG.MoveToFront();
        Overlay.MoveToFront();
    }

    async Task RaiseCurtain(GameLifetimeScope scope)
    {
        var (clocks, frame, windows) = (process.Game.Clocks, process.Game.Frame, scope.Get<WindowManager>());
        var latest = clocks.Real + LongestCurtain;
        for (var calm = 0; calm < CalmFrames && clocks.Real < latest; calm = windows.HasArrived ? calm + 1 : 0) await frame.Next(scene.Life);
        // Only now the player sees what lies behind: a press that comes sooner than they can mean it goes to nobody.
        scope.Get<WindowContainer>().Subject = this;
        loadingBG.BlocksPointer = false;
        await loadingBG.Play(loadingBG.FadeTo(0, Motion.WindowOut.Seconds)).Ended(scene.Life);
        loadingBG.Active = false;
    }

    /// <summary>The profile, or null after the overlay has said why not.</summary>
    VelmorinGameProfile? Accepted(RequestResult<VelmorinGameProfile> loaded)
    {
        if (loaded.data is { Profile.IsCheater: false }) return loaded.data;
        if (loaded.data is null) LogUtil.LogError(this, "Profile is null", memberName: "ShowProfileLoadError");
        Overlay.Show(loaded.data is null ? KeyFor(loaded.LastErrorText, "#profile_load_error") : "#cheater_error");
        return null;
    }

    static string KeyFor(string errorText, string otherwise) => Array.Find(loadErrors, error => errorText.Contains(error.Marker)).Key ?? otherwise;

    /// <summary>The pictures stay in memory for as long as the scene.</summary>
    async Task PreloadAssets(Constants constants)
    {
        preloaded.AddRange(constants.addressables_to_preload.Select(process.Game.Assets.Load<Sprite>));
        var mustWait = preloaded.Exists(picture => !picture.IsDone);
        LogUtil.Log(this, $"Start assets loading, shouldStartAssetsLoad:{mustWait}", memberName: nameof(LoadProfile));
        foreach (var picture in preloaded) await picture.Wait(scene.Life);
        LogUtil.Log(this, $"Finished assets loading, shouldStartAssetsLoad:{mustWait}", memberName: nameof(LoadProfile));
    }

    void TrySetBugtrackerInfo(VelmorinGameProfile profile)
    {
        try
        {
            process.Platform.CrashReporter?.SetUser(profile._id.ToString(), profile.PlayerRedeem);
        }
        catch (Exception error)
        {
            LogUtil.LogWarning(this, $"The crash reporter's user was not updated: {error}");
        }
    }

    IEnumerable<LoadingWork> WorkOf(LoadingStep step) => Scope!.GetServices<LoadingWork>().Where(work => work.Step == step);

    async Task Run(params LoadingStep[] steps)
    {
        foreach (var work in steps.SelectMany(WorkOf))
        {
            await work.Run(Scope!);
            scene.Life.Token.ThrowIfCancellationRequested();
        }
    }

    /// <summary>A phase that fails ends in the overlay, never in a bar that stands still.</summary>
    void RunPhase(Func<Task> phase, string errorKey, [CallerMemberName] string name = "") => scene.Life.Start(async () =>
    {
        try
        {
            await phase();
        }
        catch (Exception error) when (scene.Life.IsOver)
        {
            LogUtil.Log(this, error.Message, memberName: name);
        }
        catch (Exception error)
        {
            if (!Overlay.IsShownAndActive) Overlay.Show(KeyFor(error.Message, errorKey));
            LogUtil.LogError(this, error, memberName: name);
        }
    });

    void Report(FunnelsNumEnum step) => process.Funnel.SendTutorialEventManually(step);

    void Log(string text, string phase) =>
        LogUtil.Log(this, FormattableString.Invariant($"{text} | total seconds: {process.Game.Clocks.Real:0.000}"), memberName: phase);
}
