namespace Velmorin.SharedRules;

/// <summary>Starts passes; the two lists belong together entry by entry.</summary>
public sealed class StartActivitiesBattlePassesCommand : CommandDataBase
{
    public List<Guid> ParentActivityGuid = [];
    public List<string> Ids = [];
}

public sealed class ClaimBattlePassRewardsCommand : CommandDataBase
{
    public string Id = "";
}

public sealed class BuyPremiumBattlePassCommand : CommandDataBase
{
    public string Id = "";
}

public sealed class FinishActivitiesBattlePassesCommand : CommandDataBase
{
    public List<string> Ids = [];
}

/// <summary>The player saw what a badge pointed at today.</summary>
public sealed class SeenActivitiesBadge : CommandDataBase
{
    public string Key = "";
}
