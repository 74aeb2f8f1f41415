/*
 * Simulates slots and pachinko on throwaway records, so that the yield of a reward set can be read
 * from the log. Both tests look up the set, make a fresh record and let Spend split the tickets
 * into commands. For each command they call the processor's own roll and then its Record; the
 * order matters, because the next roll starts from what Record left. No price or allowance is
 * checked, and no reward is applied to a profile. The collected spins or paths are then summed up
 * as coloured text.
 */
using System.Text;
using static System.FormattableString;
using Pachinko = Velmorin.SharedRules.MicrotransactionEventPachinkoCommandProcessor;
using Slots = Velmorin.SharedRules.MicrotransactionEventSlotsCommandProcessor;
using Tier = Velmorin.SharedRules.MicrotransactionEventPachinkoFinalRewardTier;

namespace Velmorin.SharedRules;

/// <summary>
/// For whoever balances slots and pachinko: spends tickets as a new player would and logs what came of them, in colours.
/// The game never calls it; the content tool does.
/// </summary>
/// <param name="profile">Only names the sheets. It stays as it is.</param>
public sealed class EventTestUtils(RulesHost rules, VelmorinGameProfile profile)
{
    const string Green = "37e3a4", Blue = "91acff", Purple = "ca7fff", Orange = "ffb355", Red = "ff5555";

    static readonly string logColor = LogUtil.ToHtmlStringRGBA(new(0.36f, 1, 0.36f, 1));
    /// <summary>
    /// The order matters: the entry at index i counts the spins whose Streak is i + 1, so Jackpot
    /// stands for a streak of 6.
    /// </summary>
    static readonly (string Name, string Color)[] namedStreaks = [("×1", "0c8f5f"), ("×2", Green), ("×3", Blue), ("×4", Purple), ("×5", Orange), ("Jackpot", Red)];

    public void TestSlotsRolls(int ticketsCount, int rewardSet, bool gold)
    {
        if (rules.Config<MicrotransactionEventSlotsConfigProvider>(profile).Find(rewardSet) is not { } set)
        {
            LogUtil.LogError(this, NoSuchSet(rewardSet));
            return;
        }
        // Both guids are new, so the seeds made from them differ from one test to the next.
        var (record, player) = (new MicrotransactionEventSlotsServerData { ActivityGuid = Guid.NewGuid() }, Guid.NewGuid());
        var (spins, fevers) = (new List<SlotsSpin>(), 0);
        foreach (var count in Spend(ticketsCount, gold))
        {
            // IsAllFever is read here as the previous command left it, and doubles the spins of
            // this one.
            var rolled = Slots.RollRewards(record, player, set, gold, record.IsAllFever ? 2 * count : count);
            Slots.Record(record, set, gold, rolled);
            spins.AddRange(rolled);
            // Read again after Record, so this counts the commands that leave the record in fever,
            // not those that were doubled.
            if (record.IsAllFever) fevers++;
        }
        var streaks = namedStreaks.Select((streak, i) => (streak.Name, streak.Color, Count: spins.Count(spin => spin.Streak == i + 1))).ToList();
        LogUtil.Log(this, Head(ticketsCount, spins.Count, gold) + $"Fever count: {Colored(fevers, logColor)}; " +
            $"Streaks: {string.Join(", ", streaks.Select(streak => $"{streak.Name}: {Colored(streak.Count, streak.Color)}"))}; " +
            $"Percents: {string.Join('/', streaks.Select(streak => Colored(Invariant($"{streak.Count * 100f / spins.Count:0.###}%"), streak.Color)))}" +
            "\nRewards:\n" + Totals(spins.SelectMany(spin => spin.Rewards)));
    }

    public void TestPachinkoRolls(int ticketsCount, int rewardSet, int refreshCount, bool gold)
    {
        if (rules.Config<MicrotransactionEventPachinkoConfigProvider>(profile).Find(rewardSet) is not { } set)
        {
            LogUtil.LogError(this, NoSuchSet(rewardSet));
            return;
        }
        var (record, player) = (new MicrotransactionEventPachinkoServerData { ActivityGuid = Guid.NewGuid(), RefreshCount = refreshCount }, Guid.NewGuid());
        // Roll deals its own board from the same seed. Record leaves RefreshCount and the guids
        // alone, so these starts stay valid for every command.
        var starts = Pachinko.BuildField(record, player, set).GetTiles(MicrotransactionEventPachinkoField.TileType.Start);
        var paths = new List<List<MicrotransactionEventPachinkoFieldTile>>();
        foreach (var count in Spend(ticketsCount, gold))
        {
            // Balls take the start tiles in turn, beginning again at the first: with three starts,
            // five balls go to 0, 1, 2, 0, 1.
            var rolled = Pachinko.Roll(record, player, set, [.. Enumerable.Range(0, count).Select(ball => starts[ball % starts.Count].Coord)], gold, count);
            // Without this the next Roll would begin at the same counters and repeat the same
            // balls.
            Pachinko.Record(record, gold, rolled);
            paths.AddRange(rolled);
        }
        var report = new StringBuilder(Head(ticketsCount, paths.Count, gold) + "\n\nFinal Rewards: \n");
        foreach (var hits in paths.Select(path => path[^1]).GroupBy(tile => (tile.Data.Reward!.RewardType, tile.Data.Reward.RewardId, tile.FinalRewardTier)))
        {
            var sum = hits.Sum(tile => (decimal)tile.Data.Reward!.Count);
            var result = Invariant($"{sum} ({hits.Count() * 100f / paths.Count:0.##}%)");
            report.Append(Line(hits.Key.RewardId, ColorOf(hits.Key.FinalRewardTier), result));
        }
        // GetRewards puts the final reward last. It is dropped here because the report above has
        // it already.
        LogUtil.Log(this, report + "\nField Rewards: \n" + Totals(paths.SelectMany(path => Pachinko.GetRewards(path).SkipLast(1))));
    }

    /// <summary>The count of each command: ten tickets at once for as long as there are so many.</summary>
    static IEnumerable<int> Spend(int tickets, bool gold)
    {
        // A negative number counts as none, for Repeat would throw on it. 23 tickets make two
        // commands of ten tickets and three of one.
        var (tens, singles) = Math.DivRem(Math.Max(tickets, 0), RollRewardSet.ManyRollsPrice);
        return Enumerable.Repeat(gold ? RollRewardSet.MostGoldRolls : RollRewardSet.ManyRolls, tens).Concat(Enumerable.Repeat(1, singles));
    }

    static string NoSuchSet(int id) => $"Couldn't find a reward set with id {id}";

    static string Head(int spent, int rolls, bool gold) => (gold ? Colored("Gold tries", Orange) : Colored("Tickets", Red)) +
        $" spent: {Colored(Math.Max(spent, 0), logColor)}; Total rolls: {Colored(rolls, logColor)}; ";

    string Totals(IEnumerable<RewardBase> rewards) =>
        string.Concat(RewardBase.CombineRewards(rewards).Select(total => Line(total.RewardId, ColorOf(total), total.RewardValue)));

    static string Line(string id, string color, string result) => $"{Colored(id, color)}: {Colored(result, logColor)}\n";

    static string Colored(object text, string color) => Invariant($"<color=#{color}>{text}</color>");

    /// <summary>
    /// Rates a single piece, so the size of the total plays no part. A rarity not listed is green.
    /// </summary>
    string ColorOf(RewardBase reward) => (int)rules.RewardsApplier.GetRarity(profile, new RewardBase(reward.RewardType, reward.RewardId, 1)) switch
    {
        20 => Blue,
        30 or 31 => Purple,
        40 or 41 => Orange,
        50 or 51 => Red,
        _ => Green,
    };

    static string ColorOf(Tier tier) => tier switch
    {
        Tier.Common => Blue,
        Tier.Rare => Purple,
        Tier.UltraRare => Orange,
        Tier.Special => Red,
        _ => Green,
    };
}
