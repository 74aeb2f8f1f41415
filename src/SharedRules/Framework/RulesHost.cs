namespace Velmorin.SharedRules;

/// <summary>
/// The rules, ready to run: one instance of every shared service, for one client, one server or one test.
/// A service takes the host in its constructor and finds the others here.
/// </summary>
public sealed class RulesHost
{
    RulesHost(IConfigService configService, RulesStores stores, IAnalyticsService analyticsService, bool isClient)
    {
        TextOrder.EnsureCultureData();
        ConfigService = configService;
        Stores = stores;
        AnalyticsService = analyticsService;
        IsClient = isClient;

        // Constructors register buffs, so everything is built here, at once and in this order, before the first
        // value is worked out. While it is built, a service may use only those above it.
        VillageBuildingBuffCalculator = new();
        VillageBuildingLevelLimitBuffCalculator = new();
        ArtifactLevelLimitBuffCalculator = new();
        AmbassadorBuffCalculator = new();
        ResourcesBuffCalculator = new();
        FellowAptitudeBuffCalculator = new();
        FellowPowerBuffCalculator = new();
        FamilyIntimacyBuffCalculator = new();
        FamilyBlessingPowerBuffCalculator = new();
        FamilyBlessingPointsBuffCalculator = new();
        ResourcesProvider = new(this);
        QuestProgressController = new(this);
        SkillModule = new(this);
        FellowModule = new(this);
        GoldCalculator = new(this);
        PvPPowerBuffCalculator = new(FellowModule);
        FamilyModule = new(this);
        RewardsApplier = new(this);
        CommandProcessor = new(this);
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
    public CommandTypes CommandTypes { get; }

    [InGameModuleSingleton] public VelmorinGameCommandProcessor CommandProcessor { get; }
    [InGameModuleSingleton] public RewardsApplier RewardsApplier { get; }
    [InGameModuleSingleton] public ResourcesProvider ResourcesProvider { get; }
    [InGameModuleSingleton] public GoldCalculator GoldCalculator { get; }
    [InGameModuleSingleton] public SkillModule SkillModule { get; }
    [InGameModuleSingleton] public FellowModule FellowModule { get; }
    [InGameModuleSingleton] public FamilyModule FamilyModule { get; }
    [InGameModuleSingleton] public QuestProgressController QuestProgressController { get; }
    [InGameModuleSingleton] public VillageBuildingBuffCalculator VillageBuildingBuffCalculator { get; }
    [InGameModuleSingleton] public VillageBuildingLevelLimitBuffCalculator VillageBuildingLevelLimitBuffCalculator { get; }
    [InGameModuleSingleton] public ArtifactLevelLimitBuffCalculator ArtifactLevelLimitBuffCalculator { get; }
    [InGameModuleSingleton] public AmbassadorBuffCalculator AmbassadorBuffCalculator { get; }
    [InGameModuleSingleton] public ResourcesBuffCalculator ResourcesBuffCalculator { get; }
    [InGameModuleSingleton] public FellowAptitudeBuffCalculator FellowAptitudeBuffCalculator { get; }
    [InGameModuleSingleton] public FellowPowerBuffCalculator FellowPowerBuffCalculator { get; }
    [InGameModuleSingleton] public PvPPowerBuffCalculator PvPPowerBuffCalculator { get; }
    [InGameModuleSingleton] public FamilyIntimacyBuffCalculator FamilyIntimacyBuffCalculator { get; }
    [InGameModuleSingleton] public FamilyBlessingPowerBuffCalculator FamilyBlessingPowerBuffCalculator { get; }
    [InGameModuleSingleton] public FamilyBlessingPointsBuffCalculator FamilyBlessingPointsBuffCalculator { get; }

    /// <summary>Those whom a reward of this kind brings: fellows or housemates, and null for things.</summary>
    public IPeople? PeopleOf(string? kind) => kind switch
    {
        RewardType.Fellow => FellowModule,
        RewardType.Family => FamilyModule,
        _ => null,
    };

    /// <summary>The table of this profile's version of the content.</summary>
    public T Config<T>(VelmorinGameProfile profile) where T : IConfigDataProvider =>
        ConfigService.GetConfigDataProvider<T>(profile.ConfigsHash);
}
