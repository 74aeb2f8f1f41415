namespace Velmorin.SharedRules.Rewards;

public static class RewardsExtensions
{
    /// <summary>The same rewards in the same order.</summary>
    public static bool IsEqual(this IReadOnlyList<RewardBase> rewards, IReadOnlyList<RewardBase> others) =>
        rewards.Select(Texts).SequenceEqual(others.Select(Texts));

    /// <summary>
    /// The rewards of a row, from its columns "reward_type", "reward_id" and "reward_value", or those with a prefix
    /// such as "premium_". Three empty cells are one empty reward, which can't be granted.
    /// </summary>
    public static List<RewardBase> Rewards(this SheetRow row, string prefix = "") =>
        row.Read(prefix + "reward_type", types =>
            RewardBase.CreateRewards(types, row.Text(prefix + "reward_id"), row.Text(prefix + "reward_value")));

    /// <summary>A cell of the form "type,id,value;type,id,value".</summary>
    public static List<RewardBase> RewardsLine(this SheetRow row, string column) => row.Read(column, RewardBase.ParseRewardsLine);

    static (string, string, string) Texts(RewardBase reward) => (reward.RewardType, reward.RewardId, reward.RewardValue);
}
