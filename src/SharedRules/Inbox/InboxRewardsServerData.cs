namespace Velmorin.SharedRules;

public sealed class InboxRewardsServerData
{
    /// <summary>Claimed entries, in the order of their claim; absent before the first.</summary>
    public List<InboxRewardServerData>? ClaimedRewards;

    public bool IsClaimed(Guid id) => ClaimedRewards?.Exists(claimed => claimed.Id == id) ?? false;
}

public sealed class InboxRewardServerData
{
    public Guid Id;
    public List<RewardBase> Rewards = [];
}
