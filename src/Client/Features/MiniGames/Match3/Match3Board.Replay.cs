/*
 * Plays a move back on the board from the steps that the rules recorded. Replay takes them in
 * order; the handler of a step changes the dictionary of balls at once, starts the animations and
 * returns the seconds to wait. The dictionary thus runs ahead of the pictures, and after the last
 * step Shows can compare it with the profile's grid. Collected and Scored let the window count
 * along.
 */
namespace Velmorin.Client.Features;

// Showing the steps that the rules have told.
partial class Match3Board
{
    /// <summary>
    /// From the ninth pass on, the sound stays match_pop_8.
    /// </summary>
    const int HighestSound = 8;
    const double BlastSeconds = 0.24;

    /// <summary>A ball of that colour has left the board.</summary>
    public event Action<Match3.BallColor>? Collected;

    public event Action<ulong>? Scored;

    public async Task Replay(List<Match3Step> steps, Lifetime showing)
    {
        // Counts matched steps only, so blasts and falls in between do not change the number of
        // the sound.
        var pass = 0;
        foreach (var step in steps)
        {
            await showing.Delay(step switch
            {
                Match3Step.Matched matched => Burst(matched, ++pass),
                Match3Step.Blasted blasted => Blast(blasted),
                _ => Fall((Match3Step.Fell)step),
            });
        }
    }

    // Each of these begins a step and says how many seconds the next must wait.

    double Burst(Match3Step.Matched step, int pass)
    {
        this.PlaySound($"match_pop_{Math.Min(pass, HighestSound)}");
        foreach (var (group, points) in step.Groups)
        {
            foreach (var place in group.Cells)
            {
                var ball = Take(place, sparks: 6);
                // The balls of a long line run together into their special.
                if (group.Special != Match3.SpecialType.None) ball?.GlideTo(MiddleOf(group.Cells[0]), PuzzlePiece.VanishSeconds, Ease.InQuad);
            }
            // The points float at the mean of the middles: for three cells at x 60, 180 and 300
            // that is 540 / 3 = 180.
            Score(points, group.Cells.Aggregate(Vector2.Zero, (sum, place) => sum + MiddleOf(place)) / group.Size);
        }
        // The specials are created after all groups have been taken. Made earlier, one in a cell
        // that a later group shares would be taken away with that group.
        var leaving = step.Groups.Select(scored => scored.Group).Where(group => group.Special != Match3.SpecialType.None).ToList();
        foreach (var group in leaving)
        {
            CreateBallAt(group.Cells[0], new Cell { Special = group.Special }, from: group.Cells[0]).Appear(delay: 0.14);
        }
        // A special starts to appear only after 0.14 seconds, so a pass that leaves one waits
        // longer.
        return leaving.Count > 0 ? 0.32 : PuzzlePiece.VanishSeconds;
    }

    double Blast(Match3Step.Blasted step)
    {
        var middle = MiddleOf(step.Place);
        if (step.Special == Match3.SpecialType.Rocket)
        {
            Effects.Flash(middle with { X = 0 }, new(Size.X, Pitch * 0.5f), Colors.LightGold);
            Effects.Flash(middle with { Y = 0 }, new(Pitch * 0.5f, Size.Y), Colors.LightGold);
        }
        else
        {
            // With a pitch of 120 this is 408 for a bomb and 648 for what is neither bomb nor
            // rocket.
            Effects.Wave(middle, Pitch * (step.Special == Match3.SpecialType.Bomb ? 3.4f : 5.4f));
        }
        this.PlaySound(step.Special == Match3.SpecialType.Rocket ? "rocket" : "bomb");
        // The delay grows by 0.025 seconds per cell of distance, so a ball four cells away goes
        // after 0.1.
        foreach (var place in step.Cleared) Take(place, sparks: 3, delay: Vector2.Distance(MiddleOf(place), middle) / Pitch * 0.025);
        Score(step.Points, middle);
        return BlastSeconds;
    }

    double Fall(Match3Step.Fell step)
    {
        var seconds = 0d;
        foreach (var (from, to) in step.Fallen)
        {
            // Falls are applied one by one, so a cell must be emptied before another ball lands in
            // it; the other order would overwrite the ball still there.
            balls.Remove(from, out var ball);
            seconds = Math.Max(seconds, (balls[to] = ball!).DropTo(MiddleOf(to)));
        }
        foreach (var column in step.Added.GroupBy(added => added.Place.X))
        {
            foreach (var (place, color) in column)
            {
                // New balls start as many rows higher as their column gains: with three added,
                // rows 5, 6 and 7 start from 8, 9 and 10 and keep their spacing.
                var ball = CreateBallAt(place, new Cell { Color = color }, from: place.Moved(0, column.Count()));
                seconds = Math.Max(seconds, ball.DropTo(MiddleOf(place)));
            }
        }
        return seconds + 0.06;
    }

    /// <summary>Null where two lines share the cell and the first has taken its ball.</summary>
    BallViewElement? Take(BallPlace place, int sparks, double delay = 0)
    {
        if (!balls.Remove(place, out var ball)) return null;
        ball.Vanish(delay);
        Effects.Burst(MiddleOf(place), ball.ChipColor, sparks, delay: delay + 0.08);
        // Specials have no colour, so they do not count towards an order.
        if (ball.Color is { } color) Collected?.Invoke(color);
        return ball;
    }

    void Score(ulong points, Vector2 place)
    {
        Effects.Float(points, place);
        Scored?.Invoke(points);
    }
}
