/*
 * Stands in for both the event provider and the leaderboards where a server has neither. One
 * object without state plays both roles, so each of the two linking properties returns the object
 * itself. Queries give a fixed answer and writes finish at once without effect, which lets callers
 * await them as usual.
 */
namespace Velmorin.SharedRules;

/// <summary>A server without events and leaderboards.</summary>
public sealed class NoServerActivities : IServerActivitiesProvider, IServerActivitiesRankingRepositoriesCollection
{
    public IServerActivitiesRankingRepositoriesCollection ServerActivitiesRankingRepositoriesCollection => this;

    public IServerActivitiesProvider ServerActivitiesRepositoriesCollection => this;

    public bool HasActiveActivityViaNameOrGroup(string serverName, out Guid activityGuid, string? activityName,
        string? activityGroup, Guid? activityToCheck = null)
    {
        activityGuid = Guid.Empty;
        return false;
    }

    public bool WasInPastServerActivityName(string serverName, string activityName) => false;

    public bool HasActiveActivitySubGroup(string serverName, string subGroup, bool skipActivitiesOnCooldown) => false;

    /// <summary>
    /// An empty response and not null, because null would mean that the list is not available.
    /// </summary>
    public Task<ServerActivitiesResponseDTO?> GetServerActivities(string serverName) =>
        Task.FromResult<ServerActivitiesResponseDTO?>(new ServerActivitiesResponseDTO());

    public Task AddRankingValue(Guid activityGuid, int ratingId, Guid playerId, string playerName, string playerImage,
        string playerRedeem, string serverName, bool playerIsQA, int value, string configsHash) => Task.CompletedTask;

    /// <summary>
    /// Reports rewards as already claimed, so a caller that asks first finds nothing left to pay.
    /// </summary>
    public Task<bool> RewardsIsClaimed(Guid activityGuid, int ratingId, Guid playerId, string serverName) => Task.FromResult(true);

    public Task ClaimRewards(Guid activityGuid, int ratingId, Guid playerId, string serverName) => Task.CompletedTask;

    /// <summary>
    /// The value that the interface reserves for a player without a place.
    /// </summary>
    public Task<int> GetPlaceInRanking(Guid activityGuid, int ratingId, Guid playerId, string serverName, string configsHash) =>
        Task.FromResult(int.MaxValue);
}
