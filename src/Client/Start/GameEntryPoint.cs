namespace Velmorin.Client.Start;

/// <summary>Starts the game, starts it over, and ends it. Each run has a scene of its own, with its loader and its services.</summary>
public sealed class GameEntryPoint : IGameReload
{
    /// <summary>How long a game that is closing waits for the server.</summary>
    const double LastBatchSeconds = 2;

    readonly ProcessServices process;
    readonly Game game;
    readonly Node betweenScenes = TitleScene.Backdrop();
    ScopeNode scene;

    public GameEntryPoint(Game game, ClientPlatform platform)
    {
        (this.game, process) = (game, new ProcessServices(game, platform));
        game.Root.Add(betweenScenes);
        LoadMainScene();
        game.Root.Life.Start(async () =>
        {
            await Loader.TitleDrawn;
            // The first request holds up a frame: whatever else waited for the title gets going before it.
            await game.Frame.Next(game.Root.Life);
            process.Funnel.SendTutorialEventManually(FunnelsNumEnum.Entry);
            process.Funnel.SendTutorialEventManually(FunnelsNumEnum.MainSceneLoaded);
            CheckHealth();
        });
    }

    public GameLoader Loader { get; private set; }

    public bool IsReloading { get; private set; }

    public void ReloadGame()
    {
        if (IsReloading) return;
        IsReloading = true;
        game.Root.Life.Start(async token =>
        {
            try
            {
                // What the player did just before, such as before choosing a language, is not lost.
                await SendWhatIsQueued();
                process.Prefs.ClearCache();
                betweenScenes.Active = true;
                scene.Destroy();
                await game.Frame.Until(() => scene.IsDestroyed, token);
                // With no server known, only another try can help.
                if (process.GameSettings.ServersPriority is { Servers.Count: 0 }) CheckHealth();
                LoadMainScene();
            }
            finally
            {
                IsReloading = false;
            }
        });
    }

    /// <summary>The program's own server finds no room on its disk, and starts when the task has ended.</summary>
    public void WaitForRoom(Task over) => process.FullDisk.Tell(over);

    /// <summary>Before the game goes. What a blocker holds stays unsent.</summary>
    public async Task SendWhatIsQueued()
    {
        if (Loader.Scope?.Get<GameProfileProvider>() is not { IsQuiet: false } provider) return;
        var latest = game.Clocks.Real + LastBatchSeconds;
        provider.SendNow();
        await game.Frame.Until(() =>
        {
            provider.SendNow();
            return provider.IsQuiet || game.Clocks.Real >= latest;
        }, game.Root.Life);
    }

    [MemberNotNull(nameof(scene), nameof(Loader))]
    void LoadMainScene()
    {
        betweenScenes.Active = false;
        scene = new ScopeNode(game);
        Loader = new GameLoader(process, scene, this);
        Loader.PreloadGame();
    }

    void CheckHealth()
    {
        process.GameSettings.ServersPriority = null;
        game.Root.Life.Start(async () =>
        {
            process.GameSettings.ServersPriority = await process.HealthChecker.InitializeServersPriority(PlayerServersList.AllServersUrls);
            process.Funnel.SendTutorialEventManually(FunnelsNumEnum.ServersInfoLoaded);
        });
    }
}
