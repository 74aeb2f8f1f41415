namespace Velmorin.SharedRules;

/// <summary>For tests and tools that compare what was given with what was promised.</summary>
public static class RewardsExtensions
{
    /// <summary>The same rewards in the same order.</summary>
    public static bool IsEqual(this IReadOnlyList<RewardBase> rewards, IReadOnlyList<RewardBase> others) =>
        rewards.Select(Texts).SequenceEqual(others.Select(Texts));

    static (string, string, string) Texts(RewardBase reward) => (reward.RewardType, reward.RewardId, reward.RewardValue);
}
