namespace Velmorin.SharedRules;

/// <summary>Respects a ranking, once each calendar day. Kept for older clients.</summary>
public sealed class RankingClaimRewardDailyCommand : CommandDataBase
{
    public string Id = "";
}

/// <summary>Respects a ranking, once between two daily resets.</summary>
public sealed class RankingClaimRewardDailyCommandV2 : CommandDataBase
{
    public string Id = "";
}
