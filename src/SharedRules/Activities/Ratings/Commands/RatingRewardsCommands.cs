namespace Velmorin.SharedRules.Activities.Ratings.Commands;

public sealed class ClaimRatingRewardsCommand : CommandDataBase
{
    public Guid ActivityGuid;
    public int RatingId;
}
