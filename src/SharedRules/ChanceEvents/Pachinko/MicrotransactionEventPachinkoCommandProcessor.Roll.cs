/*
 * Deals the pachinko board and rolls balls down it from seeds, so neither has to be stored: the
 * same record, player and reward set give the same result. BuildField fills an empty field with
 * final, permanent and randomly placed rewards. Roll deals that board again, then draws a final
 * reward for each ball and a path to it. It counts on copies of the record's counters and
 * guarantees; the caller moves the real ones on with Record once it accepts the paths.
 */
using Field = Velmorin.SharedRules.MicrotransactionEventPachinkoField;
using Tier = Velmorin.SharedRules.MicrotransactionEventPachinkoFinalRewardTier;
using Tile = Velmorin.SharedRules.MicrotransactionEventPachinkoFieldTile;
using TileType = Velmorin.SharedRules.MicrotransactionEventPachinkoField.TileType;

namespace Velmorin.SharedRules;

/// <summary>How the board is dealt and how balls fall. Neither changes anything.</summary>
public sealed partial class MicrotransactionEventPachinkoCommandProcessor
{
    /// <summary>
    /// The static methods log under this name, as they have no instance to pass.
    /// </summary>
    const string LogName = nameof(MicrotransactionEventPachinkoCommandProcessor);

    /// <summary>
    /// Common is left out because FindTarget puts a common reward on its tile only when a ball
    /// draws it.
    /// </summary>
    static readonly (Tier Tier, string Name)[] tiersWithOwnTiles = [(Tier.Special, "special"), (Tier.UltraRare, "ultra rare"), (Tier.Rare, "rare")];

    /// <summary>The player's board. It stays the same until the next refresh.</summary>
    public static Field BuildField(MicrotransactionEventPachinkoServerData serverData, Guid profileGuid, MicrotransactionEventPachinkoConfigData set)
    {
        var field = Field.GetEmptyField();
        foreach (var (tier, name) in tiersWithOwnTiles)
        {
            var (rewards, tiles) = (set.FinalRewards.FindAll(final => final.Tier == tier), field.GetTiles(TileType.Final, tier));
            if (rewards.Count < tiles.Count) LogUtil.LogError(LogName, $"not enough {name} final rewards in config ({rewards.Count}/{tiles.Count})");
            // Pairs in the order of the sheet and stops at the shorter list, so a surplus reward
            // gets no tile.
            foreach (var (tile, final) in tiles.Zip(rewards)) field.Put(tile.With(final.Reward));
        }
        foreach (var (index, tile) in field.GetTiles(TileType.Reward).Index())
        {
            // A place without a permanent tile becomes Empty and so joins the free places below,
            // which is why this loop comes first.
            var permanent = set.PermanentFieldTiles.ElementAtOrDefault(index);
            field.Put(tile with { Data = permanent is null ? new(TileType.Empty) : permanent with { Type = TileType.Reward } });
        }

        var free = field.GetTiles(TileType.Empty);
        var toPlace = set.FieldTiles.FindAll(tile => tile.Type == TileType.Reward);
        // The additional tile needs a place too: with 10 free places, 9 field tiles fit and 10 are
        // refused.
        if (set.FieldTiles.Count == 0 || set.AdditionalFieldTiles.Count == 0 || toPlace.Count >= free.Count)
        {
            throw new InvalidOperationException($"Reward set {set.Id} needs an additional tile, and from 1 to {free.Count - 1} field tiles.");
        }
        // One generator serves every draw in a fixed order. Adding, dropping or moving a draw
        // deals another board for the same seed, even in a run under way.
        var random = new DeterministicRandom(GetBoardSeed(serverData, profileGuid));
        var additional = set.AdditionalFieldTiles[random.GetWeightedRandomIndex(set.AdditionalFieldTiles, tile => tile.WeightSelect)];
        foreach (var data in toPlace.Append(new(TileType.Reward, additional.Reward, additional.WeightField)))
        {
            var index = random.Next(0, free.Count);
            field.Put(free[index] with { Data = data });
            // A place that is taken leaves the list, so no two rewards land on one tile.
            free.RemoveAt(index);
        }
        return field;
    }

    /// <summary>
    /// The path of each ball, from its start to its final tile. The final reward is drawn first, then a way to it.
    /// A ball that can't be rolled is logged and has no path.
    /// </summary>
    public static List<List<Tile>> Roll(MicrotransactionEventPachinkoServerData serverData, Guid profileGuid,
        MicrotransactionEventPachinkoConfigData set, IReadOnlyList<PachinkoCoord> startPoints, bool goldRoll, int rollCount)
    {
        var field = BuildField(serverData, profileGuid, set);
        var (tickets, gold) = (serverData.RollCount, serverData.RollCountGold);
        // A copy, so that a ball sees what earlier balls of this command counted while the record
        // stays as it is.
        var progress = RulesJson.Copy(serverData.PityRollProgress);
        var paths = new List<List<Tile>>();
        foreach (var point in startPoints.Take(rollCount))
        {
            if (field.GetTile(point) is not { Type: TileType.Start } start)
            {
                LogUtil.LogError(LogName, "start tile is null or not a start tile");
                continue;
            }
            // Seeded with the counters as they stand before this ball. Ten ticket balls in one
            // command therefore fall as ten single ones from the same starts would.
            var random = new DeterministicRandom(unchecked(GetBoardSeed(serverData, profileGuid) + RollRewardSet.CounterSeed(tickets, gold)));
            if (goldRoll) gold++;
            else tickets++;
            // The counter already includes this ball, so the first ticket of a run is tested as 1.
            // The first guarantee that is due wins, and gold balls have none.
            var pity = goldRoll ? null : set.PityRewards.Find(guarantee => guarantee.IsDue(tickets, progress));
            var final = pity is null
                ? set.FinalRewards.ElementAtOrDefault(random.GetWeightedRandomIndex(set.FinalRewards, reward => reward.GetWeight(goldRoll)))
                : set.FinalRewards.Find(reward => pity.HasSameSignature(reward.Reward));
            if (final is null)
            {
                LogUtil.LogError(LogName, "final reward data is null");
                continue;
            }
            if (FindTarget(field, final, random) is not { } target)
            {
                LogUtil.LogError(LogName, $"couldn't find final reward tile for reward \"{final.Reward}\"");
                continue;
            }
            GuaranteedRewardData.Count(progress, final.Reward, final.Reward.Count);
            // The bool is drawn before the path, from the same generator, so swapping the two
            // would change how balls fall.
            if (new PachinkoPaths(field, target, random.NextBool()).RollWeightedPath(start, random) is { } path) paths.Add(path);
            else LogUtil.LogError(LogName, $"No valid paths from {start.Coord} to final reward {target.Coord}.");
        }
        return paths;
    }

    /// <summary>What a ball collects, in the order in which it does. The final reward is the last.</summary>
    public static IEnumerable<RewardBase> GetRewards(List<Tile> path) => path.Where(tile => tile.GivesReward).Select(tile =>
        tile.Data.Reward is { } reward
            ? new RewardBase(reward.RewardType, reward.RewardId, reward.Count)
            : throw new InvalidOperationException($"The tile {tile.Coord} has no reward."));

    /// <summary>Common rewards share two tiles; every other has its own.</summary>
    static Tile? FindTarget(Field field, MicrotransactionEventPachinkoFinalRewardData final, DeterministicRandom random)
    {
        var tiles = field.GetTiles(TileType.Final, final.Tier);
        // A common reward is put on a randomly chosen common tile. The others are looked up where
        // BuildField put them, which takes no draw and gives null if none matches.
        return final.Tier == Tier.Common
            ? tiles[random.Next(0, tiles.Count)].With(final.Reward)
            : tiles.Find(tile => final.Reward.HasSameSignature(tile.Data.Reward));
    }

    /// <summary>
    /// The sum may wrap round, which is harmless for a seed. A refresh changes it by one and so
    /// deals another board.
    /// </summary>
    static int GetBoardSeed(MicrotransactionEventPachinkoServerData serverData, Guid profileGuid) =>
        unchecked(serverData.GetSeed(profileGuid) + serverData.RefreshCount);
}
