namespace Velmorin.SharedRules;

public sealed class AchievementsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<AchievementsClaimDataCommand>();
    }
}
