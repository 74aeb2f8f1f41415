namespace Velmorin.Client.Features;

/// <summary>The inbox as the client's rules see it: it answers at once from the letters that were fetched, and leaves all writing to the server.</summary>
public sealed class InboxRewardsRepositoryDummy(InboxRewardController letters) : IInboxRewardsRepositoriesCollection
{
    public Task<List<RewardBase>> GetPlayerRewardsToClaimAsync(Guid playerId, string serverName) =>
        throw new NotImplementedException("Only the server knows all of a player's letters.");

    public Task<List<RewardBase>> GetRewardsToClaimByIdsAsync(List<Guid> rewardIds, Guid playerId, string serverName) =>
        Task.FromResult(rewardIds.SelectMany(letters.RewardsOf).ToList());

    public Task CollectMultipleRewardsAsync(List<Guid> rewardIds, Guid playerId, string serverName) => Task.CompletedTask;

    public Task CreateRewardForPlayerAsync(Guid playerId, string serverName, string title, string description, string type,
        List<RewardBase> rewards, bool skipCheckLimit) => Task.CompletedTask;
}
