namespace Velmorin.SharedRules;

/// <summary>What happens after a swap, as the rules tell it to whoever shows the board.</summary>
public abstract record Match3Step
{
    /// <summary>All lines of one pass burst, and leave their specials.</summary>
    public sealed record Matched(List<(MatchGroup Group, ulong Points)> Groups) : Match3Step;

    /// <summary>A special goes off; <see cref="Match3.SpecialType.None"/> stands for two that were swapped with each other.</summary>
    /// <param name="Cleared">The cells that it empties, its own among them.</param>
    public sealed record Blasted(Match3.SpecialType Special, BallPlace Place, List<BallPlace> Cleared, ulong Points) : Match3Step;

    /// <summary>The gaps close and new balls drop in.</summary>
    public sealed record Fell(List<(BallPlace From, BallPlace To)> Fallen, List<(BallPlace Place, Match3.BallColor Color)> Added) : Match3Step;
}
