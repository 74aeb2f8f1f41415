namespace Velmorin.SharedRules;

/// <summary>What the places of one leaderboard earn.</summary>
public sealed class RatingRewardsConfig
{
    /// <summary>The first that holds a place counts.</summary>
    public List<RatingRewardRangeEntry> ranges = [];

    /// <summary>A place that no range holds earns what the last places do.</summary>
    public RatingRewardRangeEntry? RangeOf(int place) =>
        ranges.Find(range => range.startPlace <= place && place <= range.endPlace) ?? ranges.MaxBy(range => range.endPlace);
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
