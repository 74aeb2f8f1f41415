namespace Velmorin.SharedRules;

/// <summary>Where one spin comes to rest.</summary>
/// <param name="Streak">How many reels show the same symbol, or <see cref="Jackpot"/>.</param>
/// <param name="Reels">From left to right.</param>
public sealed record SlotsSpin(int Streak, List<MicrotransactionEventSlotsRewardData> Reels)
{
    /// <summary>The highest streak: five equal symbols that pay most.</summary>
    public const int Jackpot = 6;

    public ulong Multiplier => MicrotransactionEventSlotsCommandProcessor.GetRewardCountMultiplier(Streak);

    /// <summary>What the reels pay: the streak multiplies all of them, and a fever symbol pays nothing.</summary>
    public IEnumerable<RewardBase> Rewards => Shown.Select(reward => new RewardBase(reward.RewardType, reward.RewardId, Paid(reward)));

    IEnumerable<RewardBase> Shown => Reels.Select(symbol => symbol.Reward).OfType<RewardBase>();

    /// <summary>Lights the lamp of each reel that shows the fever symbol.</summary>
    public void LightLamps(bool[] feverState)
    {
        for (var reel = 0; reel < Reels.Count; reel++) feverState[reel] |= Reels[reel].IsFever;
    }

    /// <summary>Adds what it pays of the guaranteed prizes.</summary>
    internal void CountTowards(List<GuaranteedRewardData> jackpots, SortedTextMap<ulong> progress)
    {
        foreach (var reward in Shown)
        {
            foreach (var _ in jackpots.Where(jackpot => jackpot.HasSameSignature(reward))) GuaranteedRewardData.Count(progress, reward, Paid(reward));
        }
    }

    ulong Paid(RewardBase reward) => unchecked(reward.Count * Multiplier);
}
