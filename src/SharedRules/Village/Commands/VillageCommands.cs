/*
 * Holds the data of the village commands: buildings, their staff and fellows, gold income and farm
 * resources. Hiring and gold production can be merged, which folds a later command into an earlier
 * one so that one command stands for both.
 */
namespace Velmorin.SharedRules;

public sealed class AddVillageBuildingCommand : CommandDataBase
{
    public VillageBuildingType VillageBuildingType;
}

public sealed class LevelUpVillageBuildingCommand : CommandDataBase
{
    public VillageBuildingType VillageBuildingType;
}

public sealed class HireVillageBuildingCommand : CommandDataBase
{
    public VillageBuildingType VillageBuildingType;
    public int Count;

    public override bool CanBeMerged => true;

    /// <summary>
    /// Takes in a later hire for the same building type: 3 and then 2 become 5. On false neither
    /// command has changed.
    /// </summary>
    public override bool Merge(CommandDataBase anotherCommandDataBase)
    {
        if (anotherCommandDataBase is not HireVillageBuildingCommand later || later.VillageBuildingType != VillageBuildingType)
        {
            return false;
        }
        // The merged command carries the time of the later one, up to which it now counts.
        ClientUtcDateTime = later.ClientUtcDateTime;
        Count += later.Count;
        return true;
    }
}

public sealed class SetFellowsVillageBuildingCommand : CommandDataBase
{
    public VillageBuildingType VillageBuildingType;
    public List<string> Fellows = [];
}

/// <summary>Pays the gold of some seconds of income.</summary>
public sealed class ProduceGoldCommand : CommandDataBase
{
    /// <summary>Far fewer than the longest absence that is paid: that is a limit for one command, and these were paid one by one.</summary>
    const ulong MostMerged = 600;

    public ulong Count = 1;

    public override bool CanBeMerged => true;

    public override bool Merge(CommandDataBase anotherCommandDataBase)
    {
        // Counts of 400 and 200 merge to 600; 400 and 201 stay two commands, both unchanged.
        if (anotherCommandDataBase is not ProduceGoldCommand later || Count + later.Count > MostMerged) return false;
        ClientUtcDateTime = later.ClientUtcDateTime;
        Count += later.Count;
        return true;
    }
}

public sealed class ApplyOfflineRewardsCommand : CommandDataBase;

public sealed class CollectResourceFromFarmCommand : CommandDataBase;
