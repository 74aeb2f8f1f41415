namespace Velmorin.SharedRules;

public sealed class BattlePassCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<StartActivitiesBattlePassesCommand>();
        Register<ClaimBattlePassRewardsCommand>();
        Register<BuyPremiumBattlePassCommand>();
        Register<FinishActivitiesBattlePassesCommand>();
        Register<SeenActivitiesBadge>();
    }
}
