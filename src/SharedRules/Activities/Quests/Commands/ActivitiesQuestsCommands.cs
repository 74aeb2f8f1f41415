/*
 * Carries the quest requests that ActivitiesQuestsCommandProcessor handles.
 */
namespace Velmorin.SharedRules;

public sealed class StartActivitiesQuestsCommand : CommandDataBase
{
    public List<string> ActivityNames = [];
}

public sealed class ClaimQuestRewardCommand : CommandDataBase
{
    /// <summary>Claimed in this order.</summary>
    public List<int> Ids = [];
    public string ActivityName = "";
    public string ActivityGroup = "";
    public Guid ActivityGuid;
}

public sealed class FinishActivitiesQuestsCommand : CommandDataBase
{
    public List<string> ActivityNames = [];
}

/// <summary>
/// Needs no fields of its own, because the handler uses the command's client time and the rules'
/// clock.
/// </summary>
public sealed class CheckChangedQuestCommand : CommandDataBase;
