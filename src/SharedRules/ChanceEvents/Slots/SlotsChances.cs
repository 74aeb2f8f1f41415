namespace Velmorin.SharedRules;

/// <summary>What the chances window lists for ticket spins or for gold spins. Chances run from 0 to 1.</summary>
public sealed class SlotsChances(MicrotransactionEventSlotsConfigData set, bool goldRoll)
{
    readonly List<MicrotransactionEventSlotsRewardData> symbols = set.GetSymbols(goldRoll);
    readonly int[] streakWeights = set.GetStreakWeights(goldRoll);

    /// <summary>None is listed for gold spins.</summary>
    public float JackpotChance => goldRoll ? 0 : GetStreakChance(SlotsSpin.Jackpot);

    public BigRewardChance? SkinJackpot => FindJackpot(whole => whole.Kind == RewardType.Resource);

    public BigRewardChance? CharacterJackpot => FindJackpot(whole => whole.IsPerson);

    public float GetStreakChance(int streak) => RewardChance.Share(streakWeights[streak - 1], streakWeights.Sum());

    /// <summary>What such a streak can be made of, each with its chance once the streak has come.</summary>
    public List<RewardChance> GetStreakRewards(int streak) =>
    [
        .. symbols.Where(symbol => !symbol.IsFever && symbol.Weights[streak - 1] > 0)
            .Select(symbol => new RewardChance(symbol.Reward!, RewardChance.Share(symbol.Weights[streak - 1], streakWeights[streak - 1]))),
    ];

    /// <summary>The first symbol whose fragments make such a thing, with all that its jackpot pays.</summary>
    BigRewardChance? FindJackpot(Predicate<RewardBase> fits) =>
        !goldRoll && symbols.Find(symbol => ResourcesProvider.WholeOf(symbol.Reward?.RewardId ?? "") is { } whole && fits(whole)) is { } found
            ? BigRewardChance.Of(Jackpot(found), RewardChance.Share(found.Weights[^1], streakWeights.Sum()), set.GuaranteedJackpots)
            : null;

    static RewardBase Jackpot(MicrotransactionEventSlotsRewardData symbol) => RewardBase.CombineRewards(
        new SlotsSpin(SlotsSpin.Jackpot, [.. Enumerable.Repeat(symbol, MicrotransactionEventSlotsServerData.Reels)]).Rewards)[0];
}
