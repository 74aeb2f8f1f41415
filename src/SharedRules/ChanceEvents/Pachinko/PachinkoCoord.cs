namespace Velmorin.SharedRules;

/// <summary>A tile of the pachinko board: column x from the left, row y from the top.</summary>
public readonly record struct PachinkoCoord(int X, int Y)
{
    public override string ToString() => $"({X}, {Y})";
}
