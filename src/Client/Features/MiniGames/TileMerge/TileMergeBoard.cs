namespace Velmorin.Client.Features;

/// <summary>The finds on the tray. It knows no rule: it shows the steps that it is told.</summary>
public sealed class TileMergeBoard() : PuzzleBoard(TileMerge.GridSize, TileMerge.GridSize, pitch: 188, clips: false)
{
    /// <summary>Short enough that quick keys are not lost.</summary>
    public const double SlideSeconds = 0.11;
    const float TileSize = 180;
    const int HighestSound = 8;

    readonly Dictionary<TilePlace, CellTileMerge> tiles = [];

    public IReadOnlyDictionary<TilePlace, CellTileMerge> Tiles => tiles;

    /// <summary>The more precious the find, the higher its tone.</summary>
    public static string SoundOf(int level) => "tile_merge_" + Math.Clamp(level - 1, 1, HighestSound).Digits();

    public Vector2 MiddleOf(TilePlace place) => MiddleOf(place.Column, TileMerge.GridSize - 1 - place.Row);

    public bool Shows(int[][] grid) => tiles.Count == TilesOf(grid).Count() && tiles.All(tile => grid[tile.Key.Row][tile.Key.Column] == tile.Value.Value);

    public void Lay(int[][] grid)
    {
        Clear();
        foreach (var (place, level) in TilesOf(grid)) AddTile(place, level).Appear(0.02 * tiles.Count);
    }

    public override void Clear()
    {
        base.Clear();
        tiles.Clear();
    }

    /// <summary>The tiles that a move would slide go a little way with the hand; all others go back.</summary>
    public void Lean(IEnumerable<TileMergeStep> steps, float distance)
    {
        var ways = steps.OfType<TileMergeStep.Slid>().ToDictionary(slid => slid.From, slid => Vector2.Normalize(MiddleOf(slid.To) - MiddleOf(slid.From)));
        foreach (var (place, tile) in tiles)
        {
            if (ways.TryGetValue(place, out var way)) tile.HoldAt(MiddleOf(place) + way * distance);
            else tile.GlideTo(MiddleOf(place), SlideSeconds);
        }
    }

    public async Task Replay(List<TileMergeStep> steps, double slideSeconds, Lifetime showing)
    {
        var slides = steps.OfType<TileMergeStep.Slid>().ToList();
        var moving = slides.ConvertAll(slid => (Step: slid, Tile: tiles[slid.From]));
        foreach (var slid in slides) tiles.Remove(slid.From);
        foreach (var (slid, tile) in moving)
        {
            tile.MoveToFront();
            tile.GlideTo(MiddleOf(slid.To), slideSeconds, Ease.InOutQuad);
            if (slid.MergedLevel == 0) tiles[slid.To] = tile;
        }
        await showing.Delay(slideSeconds + WashAway(steps.OfType<TileMergeStep.Cleared>()));

        foreach (var (slid, tile) in moving.Where(move => move.Step.MergedLevel > 0))
        {
            tile.DestroyNow();
            Merge(slid.To, slid.MergedLevel);
        }
        var best = slides.Select(slid => slid.MergedLevel).DefaultIfEmpty().Max();
        if (best > 0) this.PlaySound(SoundOf(best));
        foreach (var added in steps.OfType<TileMergeStep.Added>()) AddTile(added.Place, added.Level).Appear();
    }

    static IEnumerable<(TilePlace Place, int Level)> TilesOf(int[][] grid) =>
        grid.SelectMany((line, row) => line.Select((level, column) => (new TilePlace(row, column), level))).Where(tile => tile.level > 0);

    CellTileMerge AddTile(TilePlace place, int level) => tiles[place] = Put(new CellTileMerge(TileSize) { Value = level }, MiddleOf(place));

    void Merge(TilePlace place, int level)
    {
        var tile = tiles[place];
        tile.Value = level;
        tile.MoveToFront();
        tile.Swell();
        var ring = new ShapeStyle(36, Colors.Gold.WithAlpha(0)) { Outline = new(Colors.Gold, 7) };
        Effects.Shine(new Shape(ring).Sized(TileSize + 14, TileSize + 14), MiddleOf(place));
        Effects.Burst(MiddleOf(place), count: Math.Clamp(level - 1, 2, 8), reach: 130);
    }

    /// <summary>A wave runs over the tray from the left.</summary>
    /// <returns>The seconds that it takes.</returns>
    double WashAway(IEnumerable<TileMergeStep.Cleared> cleared)
    {
        var seconds = 0d;
        foreach (var place in cleared.Select(step => step.Place))
        {
            var delay = 0.08 * place.Column;
            tiles.Remove(place, out var tile);
            tile!.Vanish(delay);
            Effects.Burst(MiddleOf(place), Colors.Lagoon, count: 4, reach: 110, delay + 0.1);
            seconds = Math.Max(seconds, delay + PuzzlePiece.VanishSeconds);
        }
        return seconds;
    }
}
