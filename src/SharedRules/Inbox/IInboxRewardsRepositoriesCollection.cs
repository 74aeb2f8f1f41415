/*
 * Separates the rules for claiming and creating inbox rewards from where those rewards are stored.
 * InboxRewardsCommandProcessor looks up rewards by id, grants them and only then marks the ids as
 * collected, so looking up must not count as collecting.
 */
namespace Velmorin.SharedRules;

/// <summary>The server's inbox of one player, as the rules see it.</summary>
public interface IInboxRewardsRepositoriesCollection
{
    Task<List<RewardBase>> GetPlayerRewardsToClaimAsync(Guid playerId, string serverName);

    /// <summary>The rewards of those entries that are still unclaimed, in the order of the ids.</summary>
    Task<List<RewardBase>> GetRewardsToClaimByIdsAsync(List<Guid> rewardIds, Guid playerId, string serverName);

    Task CollectMultipleRewardsAsync(List<Guid> rewardIds, Guid playerId, string serverName);

    Task CreateRewardForPlayerAsync(Guid playerId, string serverName, string title, string description, string type,
        List<RewardBase> rewards, bool skipCheckLimit);
}

/// <summary>
/// Stands in when RulesStores is given no inbox. Writes finish at once without effect, and reads
/// return a new list per call, so a caller that alters its list affects no other.
/// </summary>
public sealed class NoInboxRewards : IInboxRewardsRepositoriesCollection
{
    public Task<List<RewardBase>> GetPlayerRewardsToClaimAsync(Guid playerId, string serverName) =>
        Task.FromResult(new List<RewardBase>());

    public Task<List<RewardBase>> GetRewardsToClaimByIdsAsync(List<Guid> rewardIds, Guid playerId, string serverName) =>
        Task.FromResult(new List<RewardBase>());

    public Task CollectMultipleRewardsAsync(List<Guid> rewardIds, Guid playerId, string serverName) => Task.CompletedTask;

    public Task CreateRewardForPlayerAsync(Guid playerId, string serverName, string title, string description, string type,
        List<RewardBase> rewards, bool skipCheckLimit) => Task.CompletedTask;
}
