namespace Velmorin.SharedRules;

public sealed class RankingCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<RankingClaimRewardDailyCommand>();
        Register<RankingClaimRewardDailyCommandV2>();
    }
}
