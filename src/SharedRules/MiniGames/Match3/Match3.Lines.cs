/*
 * Finds the lines of equal balls on the match-3 board and says which special each leaves behind.
 * FindGroups scans the board twice through FindGroupAt, which measures the runs through one cell.
 * CreatesMatchIfPlaced is the quick test for a single cell, shared with the swap check, the first
 * layout and the refill.
 */
namespace Velmorin.SharedRules;

/// <summary>A line, or two that cross.</summary>
/// <param name="Cells">The first is where a special is left: the crossing, or the left or lower end.</param>
public sealed record MatchGroup(List<BallPlace> Cells, bool IsTL)
{
    public int Size => Cells.Count;

    /// <summary>
    /// Two crossing threes share a cell, 3 + 3 - 1 = 5, and so leave a rocket like a straight five;
    /// a straight four leaves a bomb.
    /// </summary>
    public Match3.SpecialType Special => Size == 4 ? Match3.SpecialType.Bomb : Size > 4 || IsTL ? Match3.SpecialType.Rocket : Match3.SpecialType.None;
}

// Finding lines.
public static partial class Match3
{
    const int LineLength = 3;

    /// <summary>Crossings first, which may share cells; then the lines among what is left.</summary>
    public static List<MatchGroup> FindGroups(Cell[][] grid)
    {
        var groups = new List<MatchGroup>();
        var grouped = new HashSet<BallPlace>();
        foreach (var place in AllPlaces)
        {
            if (FindGroupAt(grid, place, taken: null) is { IsTL: true } crossing) Add(crossing);
        }
        foreach (var place in AllPlaces)
        {
            // The scan comes from the left and from below, so the first free cell it meets in a
            // line is the end where a special goes.
            if (!grouped.Contains(place) && FindGroupAt(grid, place, grouped) is { } line) Add(line);
        }
        return groups;

        void Add(MatchGroup group)
        {
            groups.Add(group);
            grouped.UnionWith(group.Cells);
        }
    }

    /// <summary>
    /// The cell itself is never read, only its neighbours, so the test works for an empty cell and
    /// for one that already has the colour.
    /// </summary>
    public static bool CreatesMatchIfPlaced(Cell[][] grid, BallPlace place, BallColor color)
    {
        return InLine(1, 0) || InLine(0, 1);

        bool InLine(int dx, int dy)
        {
            return (Has(-2) && Has(-1)) || (Has(-1) && Has(1)) || (Has(1) && Has(2));

            bool Has(int distance) => HasColor(grid, place.Moved(dx * distance, dy * distance), color);
        }
    }

    static MatchGroup? FindGroupAt(Cell[][] grid, BallPlace start, HashSet<BallPlace>? taken)
    {
        if (grid.At(start).Color is not { } color || !CreatesMatchIfPlaced(grid, start, color)) return null;
        var lines = new[] { Run(1, 0), Run(0, 1) }.Where(run => run.Count >= LineLength).ToList();
        return lines.Count == 0 ? null : new MatchGroup([.. lines.SelectMany(line => line).Distinct()], IsTL: lines.Count == 2);

        List<BallPlace> Run(int dx, int dy)
        {
            var run = new List<BallPlace>();
            // Starts with the cell itself, which keeps it first in the group; MatchGroup relies on
            // that.
            for (var place = start; Fits(place); place = place.Moved(-dx, -dy)) run.Add(place);
            for (var place = start.Moved(dx, dy); Fits(place); place = place.Moved(dx, dy)) run.Add(place);
            return run;
        }

        bool Fits(BallPlace place) => HasColor(grid, place, color) && taken?.Contains(place) != true;
    }

    /// <summary>
    /// A special has no colour, so it breaks a line just as the edge of the board does.
    /// </summary>
    static bool HasColor(Cell[][] grid, BallPlace place, BallColor color) => IsInside(place) && grid.At(place).Color == color;
}
