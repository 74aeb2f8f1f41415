namespace Velmorin.SharedRules.Ranking;

public sealed class RankingCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<RankingClaimRewardDailyCommand>();
        Register<RankingClaimRewardDailyCommandV2>();
    }
}
