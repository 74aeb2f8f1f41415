namespace Velmorin.SharedRules;

/// <summary>Starts login calendars; the two lists belong together entry by entry.</summary>
public sealed class StartActivitiesLoginBonusesCommand : CommandDataBase
{
    public List<Guid> ParentActivityGuid = [];
    public List<string> Ids = [];
}

public sealed class ClaimLoginBonusRewardsCommand : CommandDataBase
{
    public string Id = "";
}

public sealed class FinishActivitiesLoginBonusesCommand : CommandDataBase
{
    public List<string> Ids = [];
}
