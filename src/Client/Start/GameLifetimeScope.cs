namespace Velmorin.Client.Start;

/// <summary>
/// The one composition, for the program and for tests: every service of one run between two reloads, the features' own among
/// them. It ends with the scope's node.
/// </summary>
public sealed class GameLifetimeScope : IServiceProvider
{
    readonly ServiceProvider container;
    bool isMakingRules;

    public GameLifetimeScope(ProcessServices process, ScopeNode scene, ConfigService configs, NetworkErrorWindow overlay, IGameReload reload)
    {
        var services = new ServiceCollection();
        process.AddTo(services);
        services.AddSingleton(scene).AddSingleton(reload).AddSingleton<IErrorOverlay>(overlay).AddSingleton<INetworkErrorWindow>(overlay);
        services.AddSingleton(typeof(Lazy<>), typeof(Deferred<>));
        AddRules(services, configs);
        AddShell(services);
        AddUi(services);
        foreach (var feature in Feature.All) feature.Register(services);
        process.Platform.MoreServices?.Invoke(services);
        container = services.BuildServiceProvider();
        // After all nodes: they may need their services while they go.
        scene.Life.OnEnd(container.Dispose);

        Get<LocalizationManager>().SpeakIn(process.Game);
        ControlServices.Of(process.Game).Blur = Get<DualKawaseBlur>();
        foreach (var layer in container.GetServices<SceneService>().OrderBy(layer => layer.Layer))
        {
            scene.Add(((Node)container.GetRequiredService(layer.Type)).Fill());
        }
        // It brings the back key.
        Get<WindowManager>();
        Get<SteamPurchaseService>().Initialize();
    }

    public T Get<T>() where T : notnull => container.GetRequiredService<T>();

    public object? GetService(Type serviceType) => container.GetService(serviceType);

    void AddRules(IServiceCollection services, ConfigService configs)
    {
        services.AddSingleton(configs).AddSingleton<IConfigService>(configs);
        foreach (var table in configs.Tables) services.AddSingleton(table).AddSingleton(table.GetType(), table);
        services.AddSingleton(_ => MakeRules());
        foreach (var type in InGameModuleSingleton.GetAllTypes()) services.AddSingleton(type, _ => InGameModuleSingleton.Get(type, Get<RulesHost>()));
    }

    static void AddShell(IServiceCollection services) => services
        .AddSingleton<LocalServerInfoStorage>()
        .AddSingleton<GameRequestSender>()
        .AddSingleton<ProfileLogin>()
        .AddSingleton<GameProfileProvider>()
        .AddSingleton<Player>().AlsoAs<IPlayerResources, Player>()
        .AddSingleton<AnalyticsService>().AlsoAs<IAnalyticsService, AnalyticsService>()
        .AddSingleton<SteamPurchaseService>()
        .AddLayer<NoCommandActivityWatchdog>(SceneLayer.Unseen)
        .AddLayer<TapListener>(SceneLayer.Top);

    static void AddUi(IServiceCollection services) => services
        .AddSingleton<LocalizationManager>().AlsoAs<ILocalization, LocalizationManager>()
        .AddSingleton<IWindowLoader, WindowLoader>()
        .AddSingleton<WindowManager>()
        .AddSingleton<Pools>()
        .AddSingleton<GameObjectTemplates>()
        .AddSingleton<DualKawaseBlur>()
        .AddSingleton(PointerCursorControllerSetting.Harbour)
        .AddLayer<PointerCursorController>(SceneLayer.Unseen)
        .AddLayer<SoundManager>(SceneLayer.Unseen)
        .AddLayer<WindowContainer>(SceneLayer.Windows)
        .AddLayer<FlyingCoins>(SceneLayer.OverWindows)
        .AddLayer<FlyText>(SceneLayer.OverWindows)
        .AddLayer<Tooltips>(SceneLayer.Tooltips)
        .AddLayer<InputGate>(SceneLayer.InputGate);

    /// <summary>The stores come from the features. That of the payments stays empty: only the server knows them.</summary>
    RulesHost MakeRules()
    {
        // The container can't see this circle, and would never come out of it.
        if (isMakingRules) throw new InvalidOperationException("A store of the rules needs the rules to be made. Let it take the Player, or a Lazy<T>.");
        isMakingRules = true;
        try
        {
            var stores = new RulesStores
            {
                InboxRewards = Get<IInboxRewardsRepositoriesCollection>(),
                PvP = Get<IPvPRepositoriesCollection>(),
                UnionHall = Get<IUnionHallRepository>(),
                Activities = Get<IServerActivitiesProvider>(),
                ActivityRankings = Get<IServerActivitiesRankingRepositoriesCollection>(),
            };
            return RulesHost.Create(Get<ConfigService>(), stores, Get<IAnalyticsService>(), isClient: true);
        }
        finally
        {
            isMakingRules = false;
        }
    }

    sealed class Deferred<T>(IServiceProvider services) : Lazy<T>(services.GetRequiredService<T>, LazyThreadSafetyMode.PublicationOnly) where T : notnull;
}
