using Tier = Velmorin.SharedRules.MicrotransactionEventPachinkoFinalRewardTier;
using Tile = Velmorin.SharedRules.MicrotransactionEventPachinkoFieldTile;
using TileType = Velmorin.SharedRules.MicrotransactionEventPachinkoField.TileType;

namespace Velmorin.SharedRules;

/// <summary>
/// The ways to one final tile. Each is as likely as the tiles on it are heavy; they are counted, never listed.
/// The tier decides which of the guarantee tiles a ball must cross; it keeps off the others.
/// </summary>
/// <param name="shouldPassThroughRareGuarantee">Only a rare reward can be reached both ways.</param>
public sealed class PachinkoPaths(MicrotransactionEventPachinkoField field, Tile target, bool shouldPassThroughRareGuarantee)
{
    readonly TileType? requiredGuarantee = target.FinalRewardTier switch
    {
        Tier.Common => null,
        Tier.Rare => shouldPassThroughRareGuarantee ? TileType.RareGuarantee : null,
        Tier.UltraRare => TileType.RareGuarantee,
        Tier.Special => TileType.SpecialGuarantee,
        _ => throw new ArgumentOutOfRangeException(nameof(target), target.FinalRewardTier, "finalRewardTier"),
    };

    readonly Dictionary<(PachinkoCoord, bool GuaranteeSeen), PathStats> memo = new(2 * field.Tiles.Count);

    /// <summary>How many ways there are, and what all of them weigh together.</summary>
    public readonly record struct PathStats(int PathCount, int WeightSum);

    /// <summary>Null, without a draw, when no way leads there or none weighs anything.</summary>
    public List<Tile>? RollWeightedPath(Tile start, DeterministicRandom random) =>
        GetPathStats(start) is { PathCount: > 0, WeightSum: > 0 } all ? BuildPathFromRoll(start, random.Next(0, all.WeightSum)) : null;

    /// <summary>Of the ways from this tile on.</summary>
    public PathStats GetPathStats(Tile tile, bool guaranteeSeen = false)
    {
        if (!CanEnter(tile)) return default;
        guaranteeSeen |= tile.Type == requiredGuarantee;
        if (memo.TryGetValue((tile.Coord, guaranteeSeen), out var stats)) return stats;
        if (tile.Coord == target.Coord)
        {
            if (guaranteeSeen || requiredGuarantee is null) stats = new(1, WeightOf(tile));
        }
        else
        {
            Span<PachinkoCoord> below = stackalloc PachinkoCoord[MicrotransactionEventPachinkoField.MostLowerNeighbors];
            foreach (var next in below[..field.GetLowerNeighborsNonAlloc(tile.Coord, below)])
            {
                var (count, weight) = GetPathStats(field.Tiles[next], guaranteeSeen);
                stats = new(stats.PathCount + count, stats.WeightSum + weight + WeightOf(tile) * count);
            }
        }
        return memo[(tile.Coord, guaranteeSeen)] = stats;
    }

    /// <summary>The way that a number below the weight of all ways falls on. It ends on the target itself, with its reward.</summary>
    public List<Tile>? BuildPathFromRoll(Tile start, long roll)
    {
        Span<PachinkoCoord> below = stackalloc PachinkoCoord[MicrotransactionEventPachinkoField.MostLowerNeighbors];
        var path = new List<Tile>();
        var (guaranteeSeen, weightSoFar) = (false, 0L);
        for (Tile? tile = start; tile is not null;)
        {
            if (tile.Coord == target.Coord) return [.. path, target];
            path.Add(tile);
            guaranteeSeen |= tile.Type == requiredGuarantee;
            weightSoFar += WeightOf(tile);
            var neighbors = below[..field.GetLowerNeighborsNonAlloc(tile.Coord, below)];
            tile = null;
            foreach (var next in neighbors)
            {
                var (count, weight) = GetPathStats(field.Tiles[next], guaranteeSeen);
                var share = count * weightSoFar + weight;
                if (roll < share)
                {
                    tile = field.Tiles[next];
                    break;
                }
                roll -= share;
            }
        }
        return null;
    }

    bool CanEnter(Tile tile) => tile.Type switch
    {
        TileType.Blocked => false,
        TileType.Final => tile.Coord == target.Coord,
        TileType.RareGuarantee or TileType.SpecialGuarantee => tile.Type == requiredGuarantee,
        _ => true,
    };

    static int WeightOf(Tile tile) => Math.Max(tile.Data.WeightField, 0);
}
