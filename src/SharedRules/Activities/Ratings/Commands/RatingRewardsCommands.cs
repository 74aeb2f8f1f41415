/*
 * Asks for what a player's place in one leaderboard of one run earns.
 */
namespace Velmorin.SharedRules;

public sealed class ClaimRatingRewardsCommand : CommandDataBase
{
    public Guid ActivityGuid;
    public int RatingId;
}
