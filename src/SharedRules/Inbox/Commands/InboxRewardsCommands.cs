namespace Velmorin.SharedRules;

public sealed class ClaimInboxRewardsCommand : CommandDataBase
{
    /// <summary>In the order the player claimed them.</summary>
    public List<InboxRewardServerData> Rewards = [];
}

public sealed class ClaimUpdateGameRewardCommand : CommandDataBase
{
    public string NewsId = "";
}
