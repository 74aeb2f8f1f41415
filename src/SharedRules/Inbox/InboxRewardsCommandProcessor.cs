namespace Velmorin.SharedRules.Inbox;

public sealed class InboxRewardsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<ClaimInboxRewardsCommand>();
        Register<ClaimUpdateGameRewardCommand>();
    }
}
