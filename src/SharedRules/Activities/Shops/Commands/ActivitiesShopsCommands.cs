/*
 * Carries the shop requests that ActivitiesShopsCommandProcessor handles.
 */
namespace Velmorin.SharedRules;

public sealed class ActivitiesShopsApplyCommand : CommandDataBase
{
    public Guid ActivityGuid;
    /// <summary>
    /// Bought one after the other, so an earlier offer can use up the resources for a later one.
    /// </summary>
    public List<string> Ids = [];

    /// <summary>Units of each offer.</summary>
    public ulong Count;
}

public sealed class FinishActivitiesShopsCommand : CommandDataBase
{
    public List<string> Ids = [];
}
