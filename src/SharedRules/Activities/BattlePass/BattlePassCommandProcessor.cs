namespace Velmorin.SharedRules.Activities.BattlePass;

public sealed class BattlePassCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<StartActivitiesBattlePassesCommand>();
        Register<ClaimBattlePassRewardsCommand>();
        Register<BuyPremiumBattlePassCommand>();
        Register<FinishActivitiesBattlePassesCommand>();
        Register<SeenActivitiesBadge>();
    }
}
