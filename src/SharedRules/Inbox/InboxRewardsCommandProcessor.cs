namespace Velmorin.SharedRules;

public sealed class InboxRewardsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<ClaimInboxRewardsCommand>();
        Register<ClaimUpdateGameRewardCommand>();
    }
}
