namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventBarrelServerData
{
    public Guid ActivityGuid;

    /// <summary>Levels cleared in this run.</summary>
    public int Level;

    /// <summary>One entry for each of the nine barrels: -1 while whole, else the index of the reward found.</summary>
    public List<int> Barrels = [];
    public int ResourceSpent;
}
