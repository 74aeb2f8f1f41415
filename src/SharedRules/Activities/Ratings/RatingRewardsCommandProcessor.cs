/*
 * Pays a player for the place reached in a leaderboard of a server event. ClaimRatingRewards goes
 * on only if PlacesAreFinal finds the run in its claim phase and the ranking store knows no
 * earlier claim; then it reads the place, applies the rewards and records the claim. A refusal is
 * logged and pays nothing.
 */
namespace Velmorin.SharedRules;

public sealed class RatingRewardsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<ClaimRatingRewardsCommand>(ClaimRatingRewards);
    }

    async Task ClaimRatingRewards(VelmorinGameProfile profile, ClaimRatingRewardsCommand cmd)
    {
        var config = Rules.Config<RatingRewardsConfigProvider>(profile);
        var rankings = Rules.Stores.ActivityRankings;
        // Until then places move, and the two sides would pay for different ones.
        if (!await PlacesAreFinal(profile, cmd.ActivityGuid, config.RatingRewards[cmd.RatingId]))
        {
            LogUtil.LogErrorLine($"[RatingRewardsCommandProcessor] Rating {cmd.RatingId} of activity {cmd.ActivityGuid} is not in its claim phase");
            return;
        }
        // A claim is kept per run, rating, player and game server, so claiming one leaderboard
        // leaves the run's others open.
        if (await rankings.RewardsIsClaimed(cmd.ActivityGuid, cmd.RatingId, profile._id, profile.ServerName))
        {
            LogUtil.LogErrorLine($"[RatingRewardsCommandProcessor] Rewards for activity {cmd.ActivityGuid} already claimed");
            return;
        }
        var place = await rankings.GetPlaceInRanking(cmd.ActivityGuid, cmd.RatingId, profile._id, profile.ServerName, profile.ConfigsHash);
        Rules.RewardsApplier.ApplyRewards(profile, config.GetRewardsForPlace(cmd.RatingId, place), cmd);
        // From here on RewardsIsClaimed answers yes for the same four keys, which is what stops a
        // repeated command.
        await rankings.ClaimRewards(cmd.ActivityGuid, cmd.RatingId, profile._id, profile.ServerName);
    }

    /// <summary>
    /// For a run that ends at 12:00 with a claim_rewards_duration of 3600, this is true at 11:30
    /// but false at 10:30 and at 12:00.
    /// </summary>
    async Task<bool> PlacesAreFinal(VelmorinGameProfile profile, Guid activityGuid, RatingRewardsConfigData rating)
    {
        var now = Rules.Clock.UtcNow;
        var run = (await Rules.Stores.Activities.GetServerActivities(profile.ServerName))?.Activities.Find(run => run.Guid == activityGuid);
        // The command names run and rating separately, so BelongsTo has to confirm that this
        // leaderboard is one of this event's.
        return run is not null && Rules.Config<ServerActivitiesConfigProvider>(profile).activities.TryGetValue(run.Id, out var row) &&
            rating.BelongsTo(row) && now < run.FinishedAtDateTime && !ActivityUtils.IsActiveEventPhase(run.FinishedAtDateTime, row, now);
    }
}
