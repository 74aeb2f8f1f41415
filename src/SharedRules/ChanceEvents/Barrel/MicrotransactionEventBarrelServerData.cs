namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventBarrelServerData : ChanceEventServerData
{
    public const int BarrelCount = 9, Whole = -1;

    /// <summary>Levels cleared in this run.</summary>
    public int Level;

    /// <summary>One entry for each of the nine barrels: -1 while whole, else the index of the reward found.</summary>
    public List<int> Barrels = NewBoard();

    /// <summary>Barrels broken in this run.</summary>
    public int ResourceSpent;

    public static List<int> NewBoard() => [.. Enumerable.Repeat(Whole, BarrelCount)];

    /// <summary>False too for a number that is not on the board.</summary>
    public bool IsWhole(int barrelId) => barrelId >= 0 && barrelId < Barrels.Count && Barrels[barrelId] == Whole;
}
