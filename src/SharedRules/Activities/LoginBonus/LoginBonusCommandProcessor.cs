namespace Velmorin.SharedRules;

public sealed class LoginBonusCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<StartActivitiesLoginBonusesCommand>();
        Register<ClaimLoginBonusRewardsCommand>();
        Register<FinishActivitiesLoginBonusesCommand>();
    }
}
