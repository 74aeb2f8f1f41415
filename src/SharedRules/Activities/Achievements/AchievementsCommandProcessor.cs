namespace Velmorin.SharedRules.Activities.Achievements;

public sealed class AchievementsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<AchievementsClaimDataCommand>();
    }
}
