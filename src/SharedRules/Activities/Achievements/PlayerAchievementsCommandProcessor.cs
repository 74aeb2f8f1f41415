namespace Velmorin.SharedRules;

public sealed class PlayerAchievementsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<PlayerAchievementsUnlockCommand>();
    }
}
