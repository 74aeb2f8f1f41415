namespace Velmorin.SharedRules;

/// <summary>What the places of one leaderboard earn.</summary>
public sealed class RatingRewardsConfig
{
    /// <summary>The first that holds a place counts.</summary>
    public List<RatingRewardRangeEntry> ranges = [];
}

public sealed class RatingRewardRangeEntry
{
    public int startPlace = 1;
    public int endPlace = 1;
    public List<RewardBase> rewards = [];

    public string GetRangeText() => startPlace == endPlace
        ? startPlace.ToString(CultureInfo.InvariantCulture)
        : FormattableString.Invariant($"{startPlace}-{endPlace}");
}
