/*
 * Runs the merge puzzle on the board kept in profile.GameEventsData.TileMerge; the class holds no
 * game state of its own. Initialize has to come first, because it creates the Grid that the other
 * methods write to. Move slides the four lines through SlideLine and, only if a tile moved, adds a
 * new one, looks for the end of the game and raises the best scores. Chance is drawn from the
 * profile's seed, so the same seed and board give the same tile. The optional callback and
 * listener are told of changes while they are being made.
 */
using Listener = System.Action<Velmorin.SharedRules.TileMergeStep>;

namespace Velmorin.SharedRules;

/// <summary>Four by four tiles slide together; two equal ones that meet make one of the next level.</summary>
public static class TileMerge
{
    public const int GridSize = 4;
    public const ulong x1Mult = 1, x4Mult = 4, x8Mult = 8;

    /// <summary>
    /// Row by row from the top. AddRandomTile draws an index into the empty cells listed in this
    /// order, so another order would place tiles elsewhere for the same seed.
    /// </summary>
    static readonly TilePlace[] byRows = [.. Enumerable.Range(0, GridSize * GridSize).Select(i => new TilePlace(i / GridSize, i % GridSize))];
    /// <summary>
    /// Swapping row and column gives column order: index 1 is row 1 of column 0, index 4 is row 0
    /// of column 1.
    /// </summary>
    static readonly TilePlace[] byColumns = [.. byRows.Select(place => new TilePlace(place.Column, place.Row))];

    /// <summary>
    /// Leaves MaxScoreEver and Multiplicator as they are, so a new game keeps what the player has
    /// unlocked.
    /// </summary>
    public static void Initialize(VelmorinGameProfile profile, Constants constants)
    {
        var game = profile.GameEventsData.TileMerge;
        game.Grid = [.. Enumerable.Range(0, GridSize).Select(_ => new int[GridSize])];
        (game.IsGameOver, game.Score, game.MaxScore) = (false, 0, 0);
        AddRandomTile(profile, constants);
        AddRandomTile(profile, constants);
    }

    public static void AddRandomTile(VelmorinGameProfile profile, Constants constants, Listener? listener = null)
    {
        var empty = GetEmptyCells(profile);
        if (empty.Count == 0) return;
        var random = new DeterministicRandom(profile.RandomSeed);
        var place = empty[random.Next(0, empty.Count)];
        var level = profile.GameEventsData.TileMerge.Multiplicator switch
        {
            x8Mult => constants.game_tile_merge_x8_default_cell,
            x4Mult => constants.game_tile_merge_x4_default_cell,
            _ => 1,
        };
        // Drawn after the place; swapping the two draws would change the outcome for a given seed.
        if (random.Next(0, 100) < constants.game_tile_merge_chance_better_cell) level++;
        At(profile, place) = level;
        // Without this the next tile, such as the second one in Initialize, would start from the
        // same seed. A full board returns earlier and leaves the seed alone.
        profile.AdvanceSeed();
        listener?.Invoke(new TileMergeStep.Added(place, level));
    }

    /// <summary>False when nothing moves: then nothing has changed.</summary>
    /// <param name="cellCompletedCallback">Gets the level of each tile that a merge makes.</param>
    public static bool Move(VelmorinGameProfile profile, Constants constants, TileMergeMoveDirection direction,
        Action<int>? cellCompletedCallback = null, Listener? listener = null)
    {
        var game = profile.GameEventsData.TileMerge;
        if (game.IsGameOver || !Enum.IsDefined(direction)) return false;
        var changed = false;
        for (var line = 0; line < GridSize; line++)
        {
            // The |= slides each line even when an earlier one has moved; a short-circuiting ||
            // would skip the rest.
            changed |= SlideLine(profile, constants.game_tile_merge_cells_points, direction, line, cellCompletedCallback, listener);
        }
        if (!changed) return false;
        AddRandomTile(profile, constants, listener);
        // Comes after the new tile, since that tile may fill the last empty cell and end the game.
        CheckGameState(profile);
        game.MaxScore = Math.Max(game.MaxScore, game.Score);
        game.MaxScoreEver = Math.Max(game.MaxScoreEver, game.Score);
        return true;
    }

    /// <summary>Sorts the tiles, lowest first, down the columns from the left.</summary>
    public static void Rearrange(VelmorinGameProfile profile, Listener? listener = null)
    {
        // ToList copies the levels before the loop below overwrites the cells. The sort is stable,
        // so equal tiles keep their column order. Levels 3, 1 and 2 end as 1, 2 and 3 in the top
        // three rows of column 0, with the rest 0.
        var tiles = byColumns.Select(place => (Place: place, Level: At(profile, place))).Where(tile => tile.Level != 0)
            .OrderBy(tile => tile.Level).ToList();
        foreach (var (index, place) in byColumns.Index())
        {
            At(profile, place) = index < tiles.Count ? tiles[index].Level : 0;
            if (index < tiles.Count && tiles[index].Place != place) listener?.Invoke(new TileMergeStep.Slid(tiles[index].Place, place));
        }
    }

    /// <summary>Takes every tile for its points and leaves one new tile.</summary>
    public static void Clear(VelmorinGameProfile profile, Constants constants, Action<int>? cellCompletedCallback = null, Listener? listener = null)
    {
        foreach (var place in byColumns)
        {
            var level = At(profile, place);
            if (level == 0) continue;
            profile.GameEventsData.TileMerge.Score += GetScoreForValue(constants.game_tile_merge_cells_points, level);
            At(profile, place) = 0;
            cellCompletedCallback?.Invoke(level);
            listener?.Invoke(new TileMergeStep.Cleared(place));
        }
        AddRandomTile(profile, constants, listener);
    }

    public static void CheckGameState(VelmorinGameProfile profile)
    {
        // Only sets the flag; Initialize clears it.
        if (!HasEmptyCells(profile) && !HasPossibleMoves(profile)) profile.GameEventsData.TileMerge.IsGameOver = true;
    }

    public static List<TilePlace> GetEmptyCells(VelmorinGameProfile profile) => [.. byRows.Where(place => At(profile, place) == 0)];

    public static bool HasEmptyCells(VelmorinGameProfile profile) => byRows.Any(place => At(profile, place) == 0);

    /// <summary>
    /// Looking left and up is enough to meet each neighbouring pair once. Two empty neighbours also
    /// count as equal, so the answer tells something only for a full board, which CheckGameState
    /// makes sure of first.
    /// </summary>
    public static bool HasPossibleMoves(VelmorinGameProfile profile) => byRows.Any(place =>
        (place.Column > 0 && At(profile, place) == GetTile(profile, place.Row, place.Column - 1)) ||
        (place.Row > 0 && At(profile, place) == GetTile(profile, place.Row - 1, place.Column)));

    /// <summary>0 beside the board, and before the first game.</summary>
    public static int GetTile(VelmorinGameProfile profile, int row, int column) =>
        profile.GameEventsData.TileMerge.Grid?.ElementAtOrDefault(row)?.ElementAtOrDefault(column) ?? 0;

    public static ulong GetScoreForValue(List<ulong> values, int index)
    {
        if (index >= values.Count) LogUtil.LogError(nameof(TileMerge), $"Values count is {values.Count}, index is {index}");
        return GetValueOrLast(values, index);
    }

    /// <summary>
    /// Levels past the end take the last value: with five values, level 7 gets values[4]. The list
    /// must not be empty, or the index becomes -1 and throws.
    /// </summary>
    public static ulong GetValueOrLast(List<ulong> values, int level) => values[Math.Min(level, values.Count - 1)];

    /// <summary>The best score ever that a multiplicator asks for; null for one that doesn't exist.</summary>
    public static ulong? GetUnlockScore(ulong multiplicator, Constants constants) => multiplicator switch
    {
        x1Mult => 0,
        x4Mult => constants.game_tile_merge_points_for_x4,
        x8Mult => constants.game_tile_merge_points_for_x8,
        _ => null,
    };

    /// <summary>
    /// An unknown multiplicator has a null score, and comparing with null is false, so it counts as
    /// locked.
    /// </summary>
    public static bool IsUnlocked(VelmorinGameProfile profile, ulong multiplicator, Constants constants) =>
        profile.GameEventsData.TileMerge.MaxScoreEver >= GetUnlockScore(multiplicator, constants);

    /// <summary>Packs one row or column against its edge, in place. A tile that a merge made doesn't merge again.</summary>
    static bool SlideLine(VelmorinGameProfile profile, List<ulong> points, TileMergeMoveDirection direction, int line,
        Action<int>? cellCompletedCallback, Listener? listener)
    {
        // packed counts the slots filled from the edge, and mayMerge tells whether the last of
        // them may still take a tile. Levels 1, 1, 2, 0 become 2, 2, 0, 0: the second 1 merges
        // into slot 0 and clears mayMerge, so the 2 goes to slot 1 instead of merging again.
        var (packed, mayMerge, changed) = (0, false, false);
        for (var fromEdge = 0; fromEdge < GridSize; fromEdge++)
        {
            var from = PlaceIn(direction, line, fromEdge);
            var level = At(profile, from);
            if (level == 0) continue;
            // mayMerge is tested first and is false until a slot is filled, so packed - 1 is never
            // read as -1.
            var merges = mayMerge && level < points.Count && At(profile, PlaceIn(direction, line, packed - 1)) == level;
            var to = PlaceIn(direction, line, merges ? packed - 1 : packed++);
            mayMerge = !merges;
            // A tile already in its slot is no change, but mayMerge is set by now, so the next
            // tile can still merge into it.
            if (to == from) continue;
            changed = true;
            At(profile, from) = 0;
            At(profile, to) = merges ? level + 1 : level;
            listener?.Invoke(new TileMergeStep.Slid(from, to, merges ? level + 1 : 0));
            if (!merges) continue;
            profile.GameEventsData.TileMerge.Score += GetScoreForValue(points, level + 1);
            cellCompletedCallback?.Invoke(level + 1);
        }
        return changed;
    }

    static TilePlace PlaceIn(TileMergeMoveDirection direction, int line, int fromEdge) => direction switch
    {
        TileMergeMoveDirection.Up => new(fromEdge, line),
        TileMergeMoveDirection.Down => new(GridSize - 1 - fromEdge, line),
        TileMergeMoveDirection.Left => new(line, fromEdge),
        _ => new(line, GridSize - 1 - fromEdge),
    };

    /// <summary>
    /// Returns a reference, so callers can assign to the cell. Unlike GetTile it throws without a
    /// Grid or outside the board.
    /// </summary>
    static ref int At(VelmorinGameProfile profile, TilePlace place) => ref profile.GameEventsData.TileMerge.Grid![place.Row][place.Column];
}
