namespace Velmorin.SharedRules;

/// <summary>A line of a window that lists chances.</summary>
/// <param name="Chance">From 0 to 1.</param>
public record RewardChance(RewardBase Reward, float Chance)
{
    /// <summary>Where nothing has a weight, nothing has a chance.</summary>
    public static float Share(int weight, int total) => total > 0 ? (float)weight / total : 0;
}

/// <summary>A big prize of slots or pachinko.</summary>
/// <param name="GuaranteeRolls">The ticket roll that is sure to bring it; 0 for none.</param>
public sealed record BigRewardChance(RewardBase Reward, float Chance, int GuaranteeRolls) : RewardChance(Reward, Chance)
{
    internal static BigRewardChance Of(RewardBase reward, float chance, List<GuaranteedRewardData> guarantees) =>
        new(reward, chance, guarantees.Find(guarantee => guarantee.HasSameSignature(reward))?.NeededRolls ?? 0);
}

/// <param name="IsAvailable">False for what was found already, which has no chance any more.</param>
public sealed record RarityRewardChance(RewardBase Reward, float Chance, EventRewardRarity Rarity, bool IsAvailable) : RewardChance(Reward, Chance);
