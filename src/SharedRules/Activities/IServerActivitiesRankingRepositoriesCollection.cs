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
