namespace Velmorin.SharedRules;

/// <summary>What happens in a turn, as the rules tell it to whoever shows the board.</summary>
/// <param name="Grid">A copy of the board after it.</param>
public abstract record BlockSlideStep(int[][] Grid)
{
    /// <summary>The player's slide or shell, before anything falls.</summary>
    public sealed record Played(int[][] Grid) : BlockSlideStep(Grid);

    /// <summary>All that could fall has come to rest.</summary>
    public sealed record Fell(int[][] Grid) : BlockSlideStep(Grid);

    /// <summary>A full row is gone, and those above it stand one lower.</summary>
    /// <param name="Combo">1 for the turn's first row.</param>
    /// <param name="Gifts">What the gifts in it held.</param>
    public sealed record Cleared(int[][] Grid, int Row, int Combo, ulong Points, List<RewardBase> Gifts) : BlockSlideStep(Grid);

    /// <summary>A line has come in from below.</summary>
    public sealed record Rose(int[][] Grid) : BlockSlideStep(Grid);
}
