/*
 * Defines how scores, places and claimed rewards of an event's leaderboard are reached, each
 * addressed by the event's guid and a rating id. The extension method fills in the player's
 * details from a profile and forwards to the interface.
 */
namespace Velmorin.SharedRules;

/// <summary>The leaderboards of the server's events.</summary>
public interface IServerActivitiesRankingRepositoriesCollection
{
    IServerActivitiesProvider ServerActivitiesRepositoriesCollection { get; }

    Task AddRankingValue(Guid activityGuid, int ratingId, Guid playerId, string playerName, string playerImage,
        string playerRedeem, string serverName, bool playerIsQA, int value, string configsHash);

    Task<bool> RewardsIsClaimed(Guid activityGuid, int ratingId, Guid playerId, string serverName);

    Task ClaimRewards(Guid activityGuid, int ratingId, Guid playerId, string serverName);

    /// <summary>Counted from 1; <see cref="int.MaxValue"/> without a place.</summary>
    Task<int> GetPlaceInRanking(Guid activityGuid, int ratingId, Guid playerId, string serverName, string configsHash);
}

public static class ServerActivitiesRankingExtensions
{
    /// <summary>
    /// Four neighbouring arguments are plain strings (name, image, redeem, server), so swapping two
    /// of them would still compile; keep them in the order of the interface.
    /// </summary>
    public static Task AddRankingValue(this IServerActivitiesRankingRepositoriesCollection rankings, VelmorinGameProfile profile,
        Guid activityGuid, int ratingId, int value) =>
        rankings.AddRankingValue(activityGuid, ratingId, profile._id, profile.Profile.PlayerName, profile.Profile.ProfileImage,
            profile.PlayerRedeem, profile.ServerName, profile.Profile.IsQA, value, profile.ConfigsHash);
}
