namespace Velmorin.SharedRules;

/// <summary>What the chances window lists for ticket spins or for gold spins. Chances run from 0 to 1.</summary>
public sealed class SlotsChances(MicrotransactionEventSlotsConfigData set, bool goldRoll)
{
    readonly List<MicrotransactionEventSlotsRewardData> symbols = set.GetSymbols(goldRoll);
    readonly int[] streakWeights = set.GetStreakWeights(goldRoll);

    /// <summary>None is listed for gold spins.</summary>
    public float JackpotChance => goldRoll ? 0 : GetStreakChance(SlotsSpin.Jackpot);

    public BigRewardChance? SkinJackpot => FindJackpot(RewardType.Resource);

    public BigRewardChance? CharacterJackpot => FindJackpot(RewardType.Fellow, RewardType.Family);

    public float GetStreakChance(int streak) => RewardChance.Share(streakWeights[streak - 1], streakWeights.Sum());

    /// <summary>What such a streak can be made of, each with its chance once the streak has come.</summary>
    public List<RewardChance> GetStreakRewards(int streak) =>
    [
        .. symbols.Where(symbol => !symbol.IsFever && symbol.Weights[streak - 1] > 0)
            .Select(symbol => new RewardChance(symbol.Reward!, RewardChance.Share(symbol.Weights[streak - 1], streakWeights[streak - 1]))),
    ];

    /// <summary>The first symbol whose fragments make one of these kinds.</summary>
    BigRewardChance? FindJackpot(params string[] kinds) =>
        !goldRoll && symbols.Find(symbol => kinds.Contains(ResourcesProvider.WholeOf(symbol.Reward?.RewardId ?? "")?.Kind)) is { } found
            ? BigRewardChance.Of(found.Reward!, RewardChance.Share(found.Weights[^1], streakWeights.Sum()), set.GuaranteedJackpots)
            : null;
}
