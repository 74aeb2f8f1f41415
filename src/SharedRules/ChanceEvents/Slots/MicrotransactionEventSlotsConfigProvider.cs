namespace Velmorin.SharedRules;

/// <summary>The symbols of the slot machine.</summary>
public sealed class MicrotransactionEventSlotsConfigProvider : RewardSetsConfigProvider<MicrotransactionEventSlotsConfigData>
{
    const string Malformed = "invalid reward format!";

    public override string SheetName => "MicrotransactionEventSlots";

    private protected override MicrotransactionEventSlotsConfigData? Read(int id, RewardSetRow row)
    {
        var symbols = row.Entries("rewards", Symbol, Malformed);
        var goldSymbols = row.Entries("rewards_gold", Symbol, Malformed);
        var jackpots = row.Entries("guaranteed_jackpot", RewardSetRow.Guarantee, Malformed);
        return row.TryNumber("roll_price_gold", out ulong price) && row.TryNumber("daily_gold_spins", out int spins)
            ? new(symbols, goldSymbols) { Id = id, RollPriceGold = price, DailyGoldSpins = spins, GuaranteedJackpots = jackpots }
            : null;
    }

    /// <summary>"type,id,value" or "fever", then ":" and the six weights.</summary>
    static MicrotransactionEventSlotsRewardData? Symbol(string entry) =>
        entry.Split(':', StringSplitOptions.TrimEntries) is [var reward, var numbers] &&
        numbers.Split(',', SlotsSpin.Jackpot) is { Length: SlotsSpin.Jackpot } weights
            ? new(reward == "fever" ? null : RewardSetRow.Reward(reward), Array.ConvertAll(weights, SheetRow.NumberOrZero))
            : null;
}

public sealed class MicrotransactionEventSlotsConfigData(List<MicrotransactionEventSlotsRewardData> rewards,
    List<MicrotransactionEventSlotsRewardData> rewardsGold) : RollRewardSet
{
    /// <summary>The symbols of ticket spins.</summary>
    public List<MicrotransactionEventSlotsRewardData> Rewards { get; } = rewards;

    /// <summary>The weight of each streak, from one symbol to the jackpot: that of all symbols together.</summary>
    public int[] StreakWeights { get; } = SumUp(rewards);
    public List<MicrotransactionEventSlotsRewardData> RewardsGold { get; } = rewardsGold;
    public int[] StreakWeightsGold { get; } = SumUp(rewardsGold);
    public int DailyGoldSpins { get; init; }
    public List<GuaranteedRewardData> GuaranteedJackpots { get; init; } = [];

    public override string TicketResource => ResourcesUtils.MtEventResourceSlots;

    public List<MicrotransactionEventSlotsRewardData> GetSymbols(bool goldRoll) => goldRoll ? RewardsGold : Rewards;

    public int[] GetStreakWeights(bool goldRoll) => goldRoll ? StreakWeightsGold : StreakWeights;

    static int[] SumUp(List<MicrotransactionEventSlotsRewardData> symbols) =>
        [.. Enumerable.Range(0, SlotsSpin.Jackpot).Select(streak => symbols.Sum(symbol => symbol.Weights[streak]))];
}

/// <summary>One symbol of a reel.</summary>
/// <param name="Reward">Null for the fever symbol.</param>
/// <param name="Weights">As the symbol of each streak, from one to the jackpot. The first also counts on the other reels.</param>
public sealed record MicrotransactionEventSlotsRewardData(RewardBase? Reward, int[] Weights)
{
    public bool IsFever => Reward is null;

    public bool HasSameSignature(MicrotransactionEventSlotsRewardData other) => Reward?.HasSameSignature(other.Reward) ?? other.IsFever;
}
