namespace Velmorin.Client.Features;

public static class RarityChances
{
    /// <summary>The chances of a barrel level or of a recruit event, by rarity.</summary>
    /// <param name="found">Where each reward comes only once: those that have come.</param>
    public static RewardChancesWindow.ShowData ChancesWindow(this RarityRewardSet set, IReadOnlyCollection<int>? found = null, string? tooltip = null)
    {
        var groups = set.GetChances(found ?? []).GroupBy(entry => entry.Rarity.ToString().ToLowerInvariant(), entry =>
            new RewardWithChanceAndLimitData(entry.Reward, entry.Chance, entry.IsAvailable ? 1 : 0, TotalCount: 1, ShowLimit: found is not null));
        return new([.. groups.Select(group => KeyValuePair.Create(group.Key, group.ToList()))], tooltip);
    }
}
