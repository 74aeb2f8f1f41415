using Tier = Velmorin.SharedRules.MicrotransactionEventPachinkoFinalRewardTier;
using Tile = Velmorin.SharedRules.MicrotransactionEventPachinkoFieldTile;

namespace Velmorin.SharedRules;

/// <param name="FinalRewardTier">Common on every tile that is no final one.</param>
public sealed record MicrotransactionEventPachinkoFieldTile(PachinkoCoord Coord, MicrotransactionEventPachinkoFieldTileData Data, Tier FinalRewardTier)
{
    public MicrotransactionEventPachinkoField.TileType Type => Data.Type;

    /// <summary>A ball that comes over it takes its reward along.</summary>
    public bool GivesReward => Type is MicrotransactionEventPachinkoField.TileType.Reward or MicrotransactionEventPachinkoField.TileType.Final;

    public Tile With(RewardBase reward) => this with { Data = Data with { Reward = reward } };
}

/// <summary>The board: hexagons in columns, the odd ones half a cell higher. Balls fall from row 0.</summary>
public sealed class MicrotransactionEventPachinkoField(IEnumerable<Tile> tiles)
{
    public const int MostLowerNeighbors = 3;

    /// <summary>
    /// "S" start, "." empty, "#" blocked, "o" a fixed place for a reward; "r" and "s" lie on the way to the rare and the special
    /// rewards; "C", "R", "U" and "X" are the final tiles: common, rare, ultra rare and special.
    /// </summary>
    static readonly string[] board =
    [
        "##S#S#S##",
        "#.......#",
        "#..o.o..#",
        ".........",
        "...r.r...",
        "....s....",
        "C.R...R.C",
        "#U#RXR#U#",
    ];

    public enum TileType
    {
        Empty = 0,
        Reward = 1,
        Start = 2,
        Final = 3,
        RareGuarantee = 4,
        SpecialGuarantee = 5,
        Blocked = 6,
    }

    /// <summary>Row by row, each from the left. Every draw goes by this order.</summary>
    public OrderedDictionary<PachinkoCoord, Tile> Tiles { get; } = new(tiles.Select(tile => KeyValuePair.Create(tile.Coord, tile)));

    public static MicrotransactionEventPachinkoField GetEmptyField() =>
        new(board.SelectMany((row, y) => row.Select((sign, x) => new Tile(new(x, y), new(TypeOf(sign)), TierOf(sign)))));

    public Tile? GetTile(PachinkoCoord coord) => Tiles.GetValueOrDefault(coord);

    public List<Tile> GetTiles(TileType type, Tier tier = Tier.Common) => [.. Tiles.Values.Where(tile => tile.Type == type && tile.FinalRewardTier == tier)];

    /// <summary>Where a ball can go next, from left to right. Returns how many it wrote.</summary>
    public int GetLowerNeighborsNonAlloc(PachinkoCoord from, Span<PachinkoCoord> buffer)
    {
        if (buffer.Length < MostLowerNeighbors) throw new ArgumentException("Lower-neighbor buffer must have length of at least 3.", nameof(buffer));
        var sideRow = from.X % 2 == 0 ? from.Y + 1 : from.Y;
        var count = 0;
        foreach (var coord in (ReadOnlySpan<PachinkoCoord>)[new(from.X - 1, sideRow), new(from.X, from.Y + 1), new(from.X + 1, sideRow)])
        {
            if (Tiles.ContainsKey(coord)) buffer[count++] = coord;
        }
        return count;
    }

    public List<Tile> GetLowerNeighbors(PachinkoCoord from)
    {
        var buffer = new PachinkoCoord[MostLowerNeighbors];
        return [.. buffer.Take(GetLowerNeighborsNonAlloc(from, buffer)).Select(coord => Tiles[coord])];
    }

    /// <summary>Every way down to the target, whatever its tier asks of a ball.</summary>
    public List<List<Tile>> FindAllPaths(Tile start, Tile target)
    {
        if (start.Coord == target.Coord) return [[start]];
        if (start.Type is TileType.Blocked or TileType.Final) return [];
        return [.. GetLowerNeighbors(start.Coord).SelectMany(next => FindAllPaths(next, target)).Select(List<Tile> (rest) => [start, .. rest])];
    }

    internal void Put(Tile tile) => Tiles[tile.Coord] = tile;

    static TileType TypeOf(char sign) => sign switch
    {
        '.' => TileType.Empty,
        'o' => TileType.Reward,
        'S' => TileType.Start,
        'r' => TileType.RareGuarantee,
        's' => TileType.SpecialGuarantee,
        '#' => TileType.Blocked,
        _ => TileType.Final,
    };

    static Tier TierOf(char sign) => sign switch
    {
        'R' => Tier.Rare,
        'U' => Tier.UltraRare,
        'X' => Tier.Special,
        _ => Tier.Common,
    };
}
