namespace Velmorin.SharedRules;

public sealed class RoamingServerData
{
    /// <summary>Progress with each character that a roam can meet.</summary>
    public SortedTextMap<RoamingProgressServerData> RoamingProgress = new();

    /// <summary>Follow-ups that wait for the player, in the order they arose.</summary>
    public List<string> PreparedRoamingType = [];

    /// <summary>Family members met by roaming whose arrival has not been shown yet.</summary>
    public List<string> NewFamilyIds = [];
}

public sealed class RoamingProgressServerData
{
    public int BoundProgress;
    public int InteractionTimes;
}
