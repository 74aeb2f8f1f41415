namespace Velmorin.SharedRules;

public sealed class RatingRewardsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<ClaimRatingRewardsCommand>();
    }
}
