using Tier = Velmorin.SharedRules.MicrotransactionEventPachinkoFinalRewardTier;
using TileType = Velmorin.SharedRules.MicrotransactionEventPachinkoField.TileType;

namespace Velmorin.SharedRules.Tests;

/// <summary>What the sheets of draws must keep to, so that every draw can be made and the chances shown are the true ones.</summary>
public sealed partial class ContentCheck
{
    void Draws(string name, Sheet sheet)
    {
        switch (name)
        {
            case "Gacha":
                Rows(new GachaConfigProvider().Fill(sheet).gachas.Values, Gacha);
                break;
            case "MicrotransactionEventBarrel":
                Rows(new MicrotransactionEventBarrelConfigProvider().Fill(sheet).RewardSets, Barrels);
                break;
            case "MicrotransactionEventRecruit":
                Rows(new MicrotransactionEventRecruitConfigProvider().Fill(sheet).RewardSets, RecruitChances);
                break;
            case "MicrotransactionEventSlots":
                Rows(new MicrotransactionEventSlotsConfigProvider().Fill(sheet).RewardSets, Slots);
                break;
            case "MicrotransactionEventPachinko":
                Rows(new MicrotransactionEventPachinkoConfigProvider().Fill(sheet).RewardSets, Pachinko);
                break;
            case "GameTasksMatch3":
                Rows(new GameMatch3TasksConfigProvider().Fill(sheet).tasks.Values, Match3Task);
                break;
            case "GameBlockSlideLines":
                Rows(new GameBlockSlideLinePredictedConfigProvider().Fill(sheet).lines.Values.Index(), line => PlankLine(line.Item, line.Index + 1));
                break;
            case "GameEventBlockSlide":
                Rows([new GameBlockSlideScoreConfigProvider().Fill(sheet)], PlankScores);
                break;
        }

        void Rows<T>(IEnumerable<T> records, Action<T> rule)
        {
            foreach (var (row, record) in sheet.Rows.Zip(records))
                Read(row, row.Columns.First(), _ => rule(record));
        }
    }

    static void Gacha(GachaConfigData gacha)
    {
        Need(gacha.rewards.Sum(line => line.chance) == GachaCommandProcessor.WholeChance, "the chances don't add up to 100");
        Need(gacha.GetPrice(1) > 0, "a single draw has no price");
        Need(gacha.guaranteed_reward.Length == 0 || gacha.guaranteed_reward_price > 0, "the guaranteed reward has no price");
    }

    static void Barrels(RarityRewardSet set)
    {
        Need(set.Rewards.Count <= MicrotransactionEventBarrelServerData.BarrelCount, "there are more rewards than barrels");
        Need(set.SuperReward is not null, "there is no Super reward");
        Need(set.Rewards.TrueForAll(reward => reward.Weight > 0), "a reward has no weight");
    }

    void RecruitChances(RarityRewardSet set)
    {
        var id = MicrotransactionEventRecruitConfigProvider.GetGachaId(new() { event_data = $"{set.Id}" });
        var drawn = new GachaConfigProvider().Fill(sheets["Gacha"]).gachas[id].rewards.Select(line => $"{string.Join(';', line.rewards)} {line.chance}");
        var shown = set.GetChances().Select(line => $"{line.Reward} {Math.Round(line.Chance * GachaCommandProcessor.WholeChance)}");
        Need(shown.Order().SequenceEqual(drawn.Order()), $"these are not the chances of the gacha {id}");
    }

    static void Slots(MicrotransactionEventSlotsConfigData set)
    {
        foreach (var symbols in new[] { set.Rewards, set.RewardsGold })
            Need(symbols.Where(symbol => symbol.Weights[0] > 0 && !symbol.IsFever).DistinctBy(symbol => symbol.Reward!.RewardId).Count() > 1,
                "the reels need two kinds of reward at least");
        var chances = new SlotsChances(set, goldRoll: false);
        Need(chances is { SkinJackpot.GuaranteeRolls: > 0, CharacterJackpot.GuaranteeRolls: > 0 }, "a skin and a character must be guaranteed jackpots");
        Need(set.GuaranteedJackpots.TrueForAll(jackpot => set.Rewards.Exists(symbol => $"{symbol.Reward}" == $"{jackpot.Reward}")),
            "a guaranteed jackpot is not on the reels");
    }

    static void Pachinko(MicrotransactionEventPachinkoConfigData set)
    {
        var board = MicrotransactionEventPachinkoCommandProcessor.BuildField(new(), Guid.Empty, set);
        foreach (var tier in new[] { Tier.Rare, Tier.UltraRare, Tier.Special })
        {
            var (rewards, tiles) = (set.FinalRewards.FindAll(final => final.Tier == tier), board.GetTiles(TileType.Final, tier).Count);
            Need(rewards.Count == tiles && rewards.DistinctBy(final => final.Reward.RewardId).Count() == tiles, $"the board needs {tiles} different {tier} rewards");
        }
        Need(set.PityRewards.TrueForAll(pity => set.FinalRewards.Exists(final => $"{final.Reward}" == $"{pity.Reward}")), "a pity reward is no final reward");

        // However the others are dealt, every ball then finds a way that weighs something.
        Need(set.PermanentFieldTiles is [{ Reward: not null, WeightField: > 0 }, { Reward: not null, WeightField: > 0 }],
            "the board needs two permanent rewards with a weight");
    }
}
