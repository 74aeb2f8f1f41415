namespace Velmorin.SharedRules;

/// <summary>The shared services that exist once; <see cref="RulesHost.GetService"/> gives each of them.</summary>
public static class InGameModuleSingleton
{
    public static List<Type> GetAllTypes() =>
    [
        typeof(VelmorinGameCommandProcessor),
        typeof(RewardsApplier),
        typeof(ResourcesProvider),
        typeof(GoldCalculator),
        typeof(SkillModule),
        typeof(FellowModule),
        typeof(FamilyModule),
        typeof(QuestProgressController),
        typeof(VillageBuildingBuffCalculator),
        typeof(VillageBuildingLevelLimitBuffCalculator),
        typeof(ArtifactLevelLimitBuffCalculator),
        typeof(AmbassadorBuffCalculator),
        typeof(ResourcesBuffCalculator),
        typeof(FellowAptitudeBuffCalculator),
        typeof(FellowPowerBuffCalculator),
        typeof(PvPPowerBuffCalculator),
        typeof(FamilyIntimacyBuffCalculator),
        typeof(FamilyBlessingPowerBuffCalculator),
        typeof(FamilyBlessingPointsBuffCalculator),
    ];
}
