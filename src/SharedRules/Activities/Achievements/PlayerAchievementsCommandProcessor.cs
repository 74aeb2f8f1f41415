namespace Velmorin.SharedRules.Activities.Achievements;

public sealed class PlayerAchievementsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<PlayerAchievementsUnlockCommand>();
    }
}
