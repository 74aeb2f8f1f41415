namespace Velmorin.SharedRules;

/// <summary>
/// The rules, ready to run: one instance of every shared service, for one client, one server or one test.
/// A service takes the host in its constructor and finds the others here.
/// </summary>
public sealed class RulesHost
{
    readonly Dictionary<Type, object> services = [];

    RulesHost(IConfigService configService, RulesStores stores, IAnalyticsService analyticsService, bool isClient)
    {
        TextOrder.EnsureCultureData();
        ConfigService = configService;
        Stores = stores;
        AnalyticsService = analyticsService;
        IsClient = isClient;

        // Constructors register buffs, so everything is built here, at once and in this order, before the first
        // value is worked out. While it is built, a service may use only those above it.
        VillageBuildingBuffCalculator = Add(new VillageBuildingBuffCalculator());
        VillageBuildingLevelLimitBuffCalculator = Add(new VillageBuildingLevelLimitBuffCalculator());
        ArtifactLevelLimitBuffCalculator = Add(new ArtifactLevelLimitBuffCalculator());
        AmbassadorBuffCalculator = Add(new AmbassadorBuffCalculator());
        ResourcesBuffCalculator = Add(new ResourcesBuffCalculator());
        FellowAptitudeBuffCalculator = Add(new FellowAptitudeBuffCalculator());
        FellowPowerBuffCalculator = Add(new FellowPowerBuffCalculator());
        FamilyIntimacyBuffCalculator = Add(new FamilyIntimacyBuffCalculator());
        FamilyBlessingPowerBuffCalculator = Add(new FamilyBlessingPowerBuffCalculator());
        FamilyBlessingPointsBuffCalculator = Add(new FamilyBlessingPointsBuffCalculator());
        ResourcesProvider = Add(new ResourcesProvider(this));
        QuestProgressController = Add(new QuestProgressController(this));
        SkillModule = Add(new SkillModule(this));
        FellowModule = Add(new FellowModule(this));
        GoldCalculator = Add(new GoldCalculator(this));
        PvPPowerBuffCalculator = Add(new PvPPowerBuffCalculator(FellowModule));
        FamilyModule = Add(new FamilyModule(this));
        RewardsApplier = Add(new RewardsApplier(this));
        CommandProcessor = Add(new VelmorinGameCommandProcessor(this));
        CommandTypes = new CommandTypes(CommandProcessor.TypesWithHandler);
    }

    /// <param name="isClient">The client trusts its own payments; the server looks them up.</param>
    public static RulesHost Create(IConfigService configService, RulesStores? stores = null,
        IAnalyticsService? analyticsService = null, bool isClient = false) =>
        new(configService, stores ?? new RulesStores(), analyticsService ?? new NoAnalytics(), isClient);

    public IConfigService ConfigService { get; }
    public RulesStores Stores { get; }
    public IAnalyticsService AnalyticsService { get; }
    public bool IsClient { get; }
    public RulesClock Clock { get; } = new();

    public VillageBuildingBuffCalculator VillageBuildingBuffCalculator { get; }
    public VillageBuildingLevelLimitBuffCalculator VillageBuildingLevelLimitBuffCalculator { get; }
    public ArtifactLevelLimitBuffCalculator ArtifactLevelLimitBuffCalculator { get; }
    public AmbassadorBuffCalculator AmbassadorBuffCalculator { get; }
    public ResourcesBuffCalculator ResourcesBuffCalculator { get; }
    public FellowAptitudeBuffCalculator FellowAptitudeBuffCalculator { get; }
    public FellowPowerBuffCalculator FellowPowerBuffCalculator { get; }
    public FamilyIntimacyBuffCalculator FamilyIntimacyBuffCalculator { get; }
    public FamilyBlessingPowerBuffCalculator FamilyBlessingPowerBuffCalculator { get; }
    public FamilyBlessingPointsBuffCalculator FamilyBlessingPointsBuffCalculator { get; }
    public ResourcesProvider ResourcesProvider { get; }
    public QuestProgressController QuestProgressController { get; }
    public SkillModule SkillModule { get; }
    public FellowModule FellowModule { get; }
    public GoldCalculator GoldCalculator { get; }
    public PvPPowerBuffCalculator PvPPowerBuffCalculator { get; }
    public FamilyModule FamilyModule { get; }
    public RewardsApplier RewardsApplier { get; }
    public VelmorinGameCommandProcessor CommandProcessor { get; }
    public CommandTypes CommandTypes { get; }

    /// <summary>Those whom a reward of this kind brings: fellows or housemates, and null for things.</summary>
    public IPeople? PeopleOf(string? kind) => kind switch
    {
        RewardType.Fellow => FellowModule,
        RewardType.Family => FamilyModule,
        _ => null,
    };

    /// <summary>For a container that hands the services out by their types.</summary>
    public object GetService(Type type) => services[type];

    /// <summary>The table of this profile's version of the content.</summary>
    public T Config<T>(VelmorinGameProfile profile) where T : IConfigDataProvider =>
        ConfigService.GetConfigDataProvider<T>(profile.ConfigsHash);

    T Add<T>(T service) where T : notnull
    {
        services.Add(typeof(T), service);
        return service;
    }
}
