namespace Velmorin.SharedRules.Activities.Ratings;

public sealed class RatingRewardsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<ClaimRatingRewardsCommand>();
    }
}
