using Tier = Velmorin.SharedRules.MicrotransactionEventPachinkoFinalRewardTier;

namespace Velmorin.SharedRules;

/// <summary>What the chances window lists for ticket balls or for gold balls: where one ends. Chances run from 0 to 1.</summary>
public sealed class PachinkoChances(MicrotransactionEventPachinkoConfigData set, bool goldRoll)
{
    public List<RewardChance> CommonRewards => GetRewards(Tier.Common);

    public List<RewardChance> RareRewards => GetRewards(Tier.Rare);

    /// <summary>The two big prizes; gold balls list none.</summary>
    public BigRewardChance? Skin => FindBig(reward => reward.Kind == RewardType.Resource &&
        (reward.RewardId.StartsWith("fellowskin_", StringComparison.Ordinal) || reward.RewardId.StartsWith("familyskin_", StringComparison.Ordinal)));

    /// <inheritdoc cref="Skin"/>
    public BigRewardChance? Character => FindBig(reward => reward.IsPerson);

    /// <summary>What else lies on the big prizes' tiles. Without it the listed chances would not add up to the whole.</summary>
    public List<RewardChance> OtherBigRewards =>
        [.. GetRewards(Tier.Special).Concat(GetRewards(Tier.UltraRare)).Where(big => big.Reward != Skin?.Reward && big.Reward != Character?.Reward)];

    /// <summary>Those of this tier that such a ball can reach.</summary>
    public List<RewardChance> GetRewards(Tier tier) =>
        [.. set.FinalRewards.Where(final => final.Tier == tier && final.GetWeight(goldRoll) > 0).Select(final => new RewardChance(final.Reward, ChanceOf(final)))];

    BigRewardChance? FindBig(Func<RewardBase, bool> fits) =>
        !goldRoll && set.FinalRewards.FindLast(final => final.Tier is Tier.UltraRare or Tier.Special && fits(final.Reward)) is { } found
            ? BigRewardChance.Of(found.Reward, ChanceOf(found), set.PityRewards)
            : null;

    float ChanceOf(MicrotransactionEventPachinkoFinalRewardData final) =>
        RewardChance.Share(final.GetWeight(goldRoll), set.FinalRewards.Sum(other => other.GetWeight(goldRoll)));
}
