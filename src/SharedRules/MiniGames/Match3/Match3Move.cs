/*
 * Plays out one swap that Match3.CanSwap has allowed, changing the grid, score and task progress
 * in place. Play fires any swapped specials first, closes the gaps, then lets Resolve clear lines
 * until none is left. All refills of the move draw from one random generator, so the order of
 * blasts, falls and refills decides the outcome and must stay the same for a preview to match. The
 * listener, if any, gets each stage as a Match3Step after the grid has changed.
 */
using SpecialType = Velmorin.SharedRules.Match3.SpecialType;

namespace Velmorin.SharedRules;

/// <summary>One allowed swap: its blasts and its cascade, their points, and the balls that they count for the task.</summary>
sealed class Match3Move(Match3ServerData game, Constants constants, DeterministicRandom random, Action<Match3Step>? listener)
{
    readonly Cell[][] grid = game.Grid!;

    // Each line of three or four is worth more than the one before it.
    int tripleCount, quadCount;

    public void Play(BallPlace a, BallPlace b)
    {
        Match3.Swap(grid, a, b);
        List<BallPlace> triggers = [.. new[] { a, b }.Where(HoldsSpecial)];
        if (triggers.Count > 0)
        {
            // The swap has already happened, so a lone special goes off at the cell it was dragged
            // to.
            ActivateSpecials(triggers.Count == 2 ? HandleSpecialsCombination(a, b) : triggers);
            CloseGaps();
        }
        Resolve();
    }

    void Resolve()
    {
        // Refills can form new lines, hence the loop. It must leave no line standing, because
        // CanSwap looks at the whole board and would otherwise allow any swap.
        while (Match3.FindGroups(grid) is { Count: > 0 } groups)
        {
            // ConvertAll scores each group once and at once; ApplyScore raises the score and the
            // counters, so a lazy query read twice would add the points again.
            var scored = groups.ConvertAll(group => (group, ApplyScore(group)));
            foreach (var group in groups)
            {
                foreach (var (index, place) in group.Cells.Index())
                {
                    CountForTask(grid.At(place));
                    if (index > 0 || group.Special == SpecialType.None) grid.At(place).Clear();
                }
            }
            // Specials are placed only after all groups are cleared, since crossings may share
            // cells and a later group could wipe out a new special.
            foreach (var group in groups.Where(group => group.Special != SpecialType.None))
            {
                grid.At(group.Cells[0]).Color = null;
                grid.At(group.Cells[0]).Special = group.Special;
            }
            listener?.Invoke(new Match3Step.Matched(scored));
            CloseGaps();
        }
    }

    void CloseGaps()
    {
        // Balls must fall before the refill, which fills every empty cell where it finds it.
        var fallen = Match3.ApplyGravity(grid);
        var added = Match3.Refill(grid, random, constants);
        listener?.Invoke(new Match3Step.Fell(fallen, added));
    }

    /// <summary>
    /// The counters start at 0 with each swap, so the first three earns no bonus, the second one
    /// times the constant, the third twice. The multiplicator leaves the bonus alone: with a
    /// default score of 10, multiplicator 8 and a series constant of 5, the second three gives 10 *
    /// 8 * 3 + 5 = 245.
    /// </summary>
    ulong ApplyScore(MatchGroup group)
    {
        var bonus = group.Size switch
        {
            3 => tripleCount++ * constants.game_match3_points_for_series_3,
            4 => quadCount++ * constants.game_match3_points_for_series_4,
            _ => 0,
        };
        var points = unchecked((ulong)(constants.game_match3_default_score * (int)game.Multiplicator * group.Size + bonus));
        game.Score = unchecked(game.Score + points);
        return points;
    }

    /// <summary>A special that is hit waits for its turn, and scores each time it is hit until then.</summary>
    void ActivateSpecials(List<BallPlace> triggers)
    {
        var queue = new Queue<BallPlace>(triggers);
        while (queue.TryDequeue(out var place))
        {
            var special = grid.At(place).Special;
            // A blast covers its own cell and so queues itself again, and others may be queued by
            // several blasts; after the first turn the cell is empty and is skipped here.
            if (special == SpecialType.None) continue;
            var before = game.Score;
            var cleared = new List<BallPlace>();
            // On a full board a rocket makes 6 + 7 = 13 hits, its own cell being in both the row
            // and the column.
            foreach (var hit in special == SpecialType.Bomb ? Square(place, 1) : Rows(place.Y, 0).Concat(Columns(place.X, 0)))
            {
                ScoreCell(grid.At(hit));
                if (HoldsSpecial(hit)) queue.Enqueue(hit);
                else Take(hit, cleared);
            }
            Take(place, cleared);
            listener?.Invoke(new Match3Step.Blasted(special, place, cleared, game.Score - before));
        }
    }

    /// <summary>Clears the balls of a larger area.</summary>
    /// <returns>The specials that go off next, the swapped two among them.</returns>
    List<BallPlace> HandleSpecialsCombination(BallPlace a, BallPlace b)
    {
        // Distinct matters because the bands overlap; each ball in the area scores once.
        var area = CombinedArea(a, b).Distinct().ToList();
        var before = game.Score;
        var cleared = new List<BallPlace>();
        foreach (var hit in area.Where(place => !HoldsSpecial(place)))
        {
            ScoreCell(grid.At(hit));
            Take(hit, cleared);
        }
        listener?.Invoke(new Match3Step.Blasted(SpecialType.None, b, cleared, game.Score - before));
        return [.. area.Where(HoldsSpecial).Union([a, b])];
    }

    /// <summary>
    /// Two bombs clear 5 by 5 around the first cell, and two rockets three rows and three columns.
    /// A bomb with a rocket clears 3 by 3 around the bomb plus a cross through the rocket, three
    /// wide across the direction of the swap. Whatever lies off the board drops out.
    /// </summary>
    IEnumerable<BallPlace> CombinedArea(BallPlace a, BallPlace b)
    {
        var first = grid.At(a).Special;
        if (first == grid.At(b).Special)
        {
            // Halves round down: rockets in rows 3 and 4 give 3, so rows 2 to 4 are cleared and
            // both lie inside.
            return first == SpecialType.Bomb ? Square(a, 2) : Rows((a.Y + b.Y) / 2, 1).Concat(Columns((a.X + b.X) / 2, 1));
        }
        var (bomb, rocket) = first == SpecialType.Bomb ? (a, b) : (b, a);
        return Square(bomb, 1).Concat(bomb.X == rocket.X
            ? Rows(rocket.Y, 1).Concat(Columns(rocket.X, 0))
            : Columns(rocket.X, 1).Concat(Rows(rocket.Y, 0)));
    }

    void ScoreCell(Cell cell)
    {
        if (!cell.IsEmpty) game.Score = unchecked(game.Score + game.Multiplicator * (ulong)constants.game_match3_default_score);
    }

    /// <summary>
    /// Counts before clearing, because the colour is gone afterwards; a special has none and adds
    /// nothing to the task.
    /// </summary>
    void Take(BallPlace place, List<BallPlace> cleared)
    {
        var cell = grid.At(place);
        if (cell.IsEmpty) return;
        CountForTask(cell);
        cell.Clear();
        cleared.Add(place);
    }

    void CountForTask(Cell cell)
    {
        // Only colours that already have an entry in Progress are counted, and without a task none
        // are.
        if (cell.Color is { } color && game.FindTask() is { } task && task.Progress.ContainsKey(Match3.NameOf(color)))
        {
            task.Progress[Match3.NameOf(color)]++;
        }
    }

    bool HoldsSpecial(BallPlace place) => grid.At(place).Special != SpecialType.None;

    static IEnumerable<BallPlace> Square(BallPlace centre, int reach) =>
        Columns(centre.X, reach).Where(place => Math.Abs(place.Y - centre.Y) <= reach);

    static IEnumerable<BallPlace> Rows(int y, int reach) => Match3.AllPlaces.Where(place => Math.Abs(place.Y - y) <= reach);

    /// <summary>
    /// The sort is stable, so cells come column by column, each from the bottom; this order also
    /// decides which special hit goes off first.
    /// </summary>
    static IEnumerable<BallPlace> Columns(int x, int reach) =>
        Match3.AllPlaces.Where(place => Math.Abs(place.X - x) <= reach).OrderBy(place => place.X);
}
