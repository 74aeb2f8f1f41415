namespace Velmorin.SharedRules.Activities.LoginBonus;

public sealed class LoginBonusCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<StartActivitiesLoginBonusesCommand>();
        Register<ClaimLoginBonusRewardsCommand>();
        Register<FinishActivitiesLoginBonusesCommand>();
    }
}
