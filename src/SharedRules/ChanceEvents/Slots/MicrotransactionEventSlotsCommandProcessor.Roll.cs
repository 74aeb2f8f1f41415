/*
 * Works out slot spins from one seeded generator. For each spin RollRewards takes a guaranteed
 * jackpot that is due or lets Draw make one, then updates its own copies of the lamps and the
 * jackpot progress, so later spins of a batch build on earlier ones. Adding, dropping or
 * reordering a random call changes the results that follow it.
 */
using Symbol = Velmorin.SharedRules.MicrotransactionEventSlotsRewardData;

namespace Velmorin.SharedRules;

/// <summary>The draws of a spin, in their order: the streak, its symbol, each further reel, and where they all land.</summary>
public sealed partial class MicrotransactionEventSlotsCommandProcessor
{
    const int Reels = MicrotransactionEventSlotsServerData.Reels;

    public static ulong GetRewardCountMultiplier(int streak) => streak switch
    {
        3 => 2,
        4 => 5,
        5 => 10,
        SlotsSpin.Jackpot => 20,
        _ => 1,
    };

    /// <summary>Exactly so many spins from the record as it stands. Changes nothing.</summary>
    public static List<SlotsSpin> RollRewards(MicrotransactionEventSlotsServerData serverData, Guid profileGuid,
        MicrotransactionEventSlotsConfigData configData, bool goldRoll, int rollCount)
    {
        bool[] fever = [.. serverData.FeverState];
        var progress = RulesJson.Copy(serverData.GuaranteedJackpotProgress);
        // Gold spins get an empty list, so no jackpot is forced on them.
        var jackpots = goldRoll ? [] : configData.GuaranteedJackpots;
        // RollCount 2 and RollCountGold 3 add 200,300 to the seed; it changes only as the record
        // does.
        var random = new DeterministicRandom(
            unchecked(serverData.GetSeed(profileGuid) + RollRewardSet.CounterSeed(serverData.RollCount, serverData.RollCountGold)));
        var spins = new List<SlotsSpin>();
        for (var number = serverData.RollCount + 1; spins.Count < rollCount; number++)
        {
            // With RollCount 9 the first spin is number 10 and meets NeededRolls 10. A forced
            // jackpot uses up no random numbers.
            var forced = jackpots.Find(jackpot => jackpot.IsDue(number, progress));
            var spin = forced is null
                ? Draw(configData.GetSymbols(goldRoll), configData.GetStreakWeights(goldRoll), fever, random)
                : new SlotsSpin(SlotsSpin.Jackpot, [.. Enumerable.Repeat(new Symbol(forced.Reward, new int[SlotsSpin.Jackpot]), Reels)]);
            spin.LightLamps(fever);
            spin.CountTowards(forced is null ? jackpots : [forced], progress);
            spins.Add(spin);
        }
        return spins;
    }

    /// <summary>Fever symbols land only under lamps that are out.</summary>
    public static void ShuffleRewardsRespectingFeverState(List<Symbol> rewards, bool[] feverState, DeterministicRandom random)
    {
        var (fevers, others) = (rewards.FindAll(symbol => symbol.IsFever), rewards.FindAll(symbol => !symbol.IsFever));
        var free = Enumerable.Range(0, Reels).Where(reel => !feverState.ElementAtOrDefault(reel)).ToList();
        random.ShuffleList(free);
        // Reels that no fever symbol took, lit or not, go to the other symbols.
        var rest = Enumerable.Range(0, Reels).Except(free.Take(fevers.Count)).ToList();
        random.ShuffleList(rest);
        foreach (var (symbol, reel) in fevers.Zip(free).Concat(others.Zip(rest))) rewards[reel] = symbol;
    }

    static SlotsSpin Draw(List<Symbol> symbols, int[] streakWeights, bool[] fever, DeterministicRandom random)
    {
        var streak = random.GetWeightedRandomIndex(streakWeights) + 1;
        var unlit = fever.Count(lit => !lit);

        // The weight of a fever symbol that finds too few lamps falls to the last symbol.
        var allowed = symbols.FindAll(symbol => !symbol.IsFever || streak <= unlit);
        var rest = random.Next(0, streakWeights[streak - 1]);
        // With a streak weight of 10 and allowed weights 4 and 3, a draw of 5 leaves 1, then -2,
        // and picks the second symbol; a draw of 8 never drops below zero and falls to the last.
        var chosen = allowed.Find(symbol => (rest -= symbol.Weights[streak - 1]) < 0) ?? allowed[^1];

        var reels = Enumerable.Repeat(chosen, Math.Min(streak, Reels)).ToList();
        while (reels.Count < Reels)
        {
            // At most one fever symbol joins as a filler, and none beside a fever streak, so they
            // don't outnumber the unlit lamps. Leaving out the chosen symbol keeps the streak at
            // its drawn length.
            var isFeverBarred = unlit == 0 || reels.Exists(symbol => symbol.IsFever);
            var candidates = symbols.FindAll(symbol => !(symbol.IsFever && isFeverBarred) && !symbol.HasSameSignature(chosen));
            reels.Add(candidates[random.GetWeightedRandomIndex(candidates, symbol => symbol.Weights[0])]);
        }
        ShuffleRewardsRespectingFeverState(reels, fever, random);
        return new SlotsSpin(streak, reels);
    }
}
