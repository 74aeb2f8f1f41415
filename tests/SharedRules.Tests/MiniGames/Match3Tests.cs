/*
 * Checks the match-3 rules on two levels: functions of Match3 are called on drawn grids, and
 * commands go through DualRun to show tasks, coins, stamina and refusals. Board and Lay put a
 * known grid in place, and Preview makes one move on a copy of the profile and returns the steps
 * it told. A grid is an array of columns, so a cell is grid[x][y] with y 0 at the bottom.
 */
using SpecialType = Velmorin.SharedRules.Match3.SpecialType;

namespace Velmorin.SharedRules.Tests;

/// <summary>Boards are written from the top: r, g, b, y balls, * a bomb, + a rocket; a dot is a ball that lies in no line.</summary>
public sealed class Match3Tests
{
    const string Event = "game_event_match3", Stamina = "game_stamina_match3", Coins = "game_event_resource_match3";

    readonly DualRun run = new DualRun().StartActivity(Event).Run(new Match3StartGameCommand(), new SetTaskMatch3Command());

    Match3ServerData Game => run.Profile.GameEventsData.Match3;

    /// <summary>
    /// Four in a row leave a bomb and five a rocket, in one line or in two that meet. The first
    /// cell is then where they meet, 3,2 for the T, and the U of seven balls gives two groups of
    /// five that share its bottom line. A special ends a line, so rr*rr holds none.
    /// </summary>
    [Theory]
    [InlineData("rrr...", "None 0,0 3")]
    [InlineData(".rrrr.", "Bomb 1,0 4")]
    [InlineData("..r... ..r... ..r... ..r... ..r...", "Rocket 2,0 5")]
    [InlineData("ggg... ..rrr. ...r.. ...r..", "Rocket 3,2 5|None 0,3 3")]
    [InlineData("r.r... r.r... rrr...", "Rocket 0,0 5|Rocket 2,0 5")]
    [InlineData("rr*rr.", "")]
    public void Lines_are_found_in_order_with_the_special_that_they_leave(string board, string groups) =>
        Assert.Equal(groups, string.Join('|', Match3.FindGroups(Board(board)).Select(group => $"{group.Special} {group.Cells[0].X},{group.Cells[0].Y} {group.Size}")));

    /// <summary>
    /// A rocket clears its row and column, 6 + 7 - 1 = 12 cells, and a bomb three by three. A
    /// special that is hit goes off next: the bomb counts 8 cells without the rocket, which then
    /// finds 12 - 4 = 8 left. Two rockets swapped with each other clear three rows and three
    /// columns, 18 + 21 - 9 = 30 cells: 28 balls first, then each rocket by itself.
    /// </summary>
    [Theory]
    [InlineData("..+... ...... ...... ......", 3, 3, "Rocket 12 130")]
    [InlineData("..*... ...... ...... ......", 3, 3, "Bomb 9 90")]
    [InlineData("..*.+. ...... ...... ......", 3, 3, "Bomb 8 90|Rocket 8 90")]
    [InlineData("..++.. ...... ...... ......", 3, 3, "None 28 280|Rocket 1 30|Rocket 1 20")]
    [InlineData("..**.. ...... ...... ......", 3, 3, "None 23 230|Bomb 1 20|Bomb 1 10")]
    [InlineData("..*+.. ...... ...... ......", 3, 3, "None 24 240|Rocket 1 30|Bomb 1 10")]
    [InlineData("..*+.. ...... ...... ......", 2, 4, "Bomb 8 90|Rocket 8 90")]
    [InlineData("..+... ..*... ...... ...... ......", 2, 3, "None 22 220|Rocket 1 30|Bomb 1 10")]
    public void Specials_blast_their_areas_in_order(string board, int toX, int toY, string blasts)
    {
        var steps = Preview(board, new(2, board.Split(' ').Length - 1), new(toX, toY));
        Assert.Equal(blasts, string.Join('|', steps.OfType<Match3Step.Blasted>().Select(blast => $"{blast.Special} {blast.Cleared.Count} {blast.Points}")));
    }

    [Fact]
    public void Each_further_line_of_a_move_is_worth_more()
    {
        // The swap in column 2 completes rrr below and ggg above at once: 30 points for the first
        // group and 35 for the second.
        var steps = Preview("ggr... rrg...", new(2, 0), new(2, 1));
        Assert.Equal([30UL, 35UL], Assert.IsType<Match3Step.Matched>(steps[0]).Groups.Select(group => group.Points));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(101)]
    public void The_refill_draws_column_by_column_from_the_top(int safePercent)
    {
        var grid = Board("...... ...... ......");
        BallPlace[] gaps = [new(0, 6), new(0, 5), new(4, 6)];
        foreach (var gap in gaps) grid.At(gap).Clear();
        // The twin repeats the draws by hand: two for each ball without the safe chance, the
        // second of which gives the color, and five with it.
        var (random, twin) = (new DeterministicRandom(77), new DeterministicRandom(77));
        var added = Match3.Refill(grid, random, ChangedConstants.Of($"game_match3_safe_chance_percent={safePercent}"));

        Assert.Equal(gaps, added.Select(ball => ball.Place));
        foreach (var ball in added)
        {
            // ToList makes the draws happen here, once. They must be taken even when no color is
            // checked, for the next ball and the last comparison depend on them.
            var draws = Enumerable.Range(0, safePercent == 0 ? 2 : 5).Select(_ => twin.NextUInt()).ToList();
            if (safePercent == 0) Assert.Equal((Match3.BallColor)(draws[1] % 4), ball.Color);
        }
        Assert.Equal(twin.NextUInt(), random.NextUInt());
        if (safePercent > 0) Assert.Empty(Match3.FindGroups(grid));
    }

    [Fact]
    public void A_long_game_goes_as_its_previews_and_always_rests_full_and_without_a_line()
    {
        run.Give(Stamina, 150);
        var constants = run.Rules.Config<Constants>(run.Profile);
        for (var move = 0; move < 150; move++)
        {
            Assert.Empty(Match3.FindGroups(Game.Grid!));
            Assert.DoesNotContain(Match3.AllPlaces, place => Game.Grid!.At(place).IsEmpty);
            var (from, to) = Match3.GetPossibleMoves(Game.Grid!).First();
            // The copy is taken before the command and carries the same seed, so both moves must
            // refill alike.
            var copy = GameEventsServerData.CopyForPreview(run.Profile);
            Match3.MakeMove(from, to, copy, constants);
            run.Run(Swap(from.X, from.Y, to.X, to.Y));
            Assert.Equal(RulesJson.Write(copy.GameEventsData.Match3.Grid), RulesJson.Write(Game.Grid));
        }
        run.AssertEqual().AssertRefused(Swap(0, 0, 0, 1), "Match3 Not enough resource " + Stamina);
        // Rating 8 is sent the gain of each move, so its reports add up to the score; rating 9 is
        // sent the best score itself, so only the last report counts.
        Assert.Equal((int)Game.Score, run.Events.Reports.Where(report => report.RatingId == 8).Sum(report => report.Value));
        Assert.Equal((int)Game.MaxScore, run.Events.Reports.Last(report => report.RatingId == 9).Value);
    }

    /// <summary>Any other order of groups, blasts or draws would end elsewhere, and part an older client from its server.</summary>
    [Fact]
    public void A_seed_always_plays_the_same_game()
    {
        var profile = GameEventsServerData.CopyForPreview(run.Profile);
        var game = profile.GameEventsData.Match3;
        // The chance is set here so that the expected game does not hang on the content's value.
        var constants = ChangedConstants.Of("game_match3_safe_chance_percent=30");
        profile.RandomSeed = 7;
        Match3.Match3Generate(profile);
        for (var move = 0; move < 100; move++)
        {
            var (from, to) = Match3.GetPossibleMoves(game.Grid!).Last();
            Match3.MakeMove(from, to, profile, constants);
        }

        var cells = Match3.AllPlaces.Select(game.Grid!.At).Select(cell => cell.Color is { } color ? "rgby"[(int)color] : ".*+"[(int)cell.Special]);
        Assert.Equal("5660 ryby*bb*+b*grg+ggrrybrbbgygygbrb*gyr*yggry", $"{game.Score} {string.Concat(cells)}");
    }

    [Fact]
    public void Swaps_that_are_not_allowed_change_nothing()
    {
        // In turn: a diagonal, two cells apart, neighbours that form no line, a place off the
        // board, and a distance that overflows an int.
        Lay("......").Give(Stamina, 8).AssertRefused(Swap(0, 0, 1, 1), "").AssertRefused(Swap(0, 0, 2, 0), "").AssertRefused(Swap(0, 0, 1, 0), "")
            .AssertRefused(Swap(0, 0, -1, 0), "leaves the board").AssertRefused(Swap(int.MinValue, 0, int.MaxValue, 0), "");
        Assert.Empty(Match3.GetPossibleMoves(Game.Grid!));
        Lay("*.....").Change((profile, _) => profile.GameEventsData.Match3.Multiplicator = 8).AssertRefused(Swap(0, 0, 1, 0), "has no task");
    }

    /// <summary>
    /// The move adds three reds. A red of 9 starts at 6 and so completes task 1, which pays 300.
    /// Task 18 gives way to 19 at its fourteenth step without a reward, and at the thirteenth it
    /// stays.
    /// </summary>
    [Theory]
    [InlineData(1, 9, 0, 2, 300)]
    [InlineData(1, 9, 5, 2, 300)]
    [InlineData(18, 0, 13, 19, 0)]
    [InlineData(18, 0, 12, 18, 0)]
    public void A_task_ends_when_it_is_complete_or_out_of_moves(int id, ulong red, ulong step, int nextId, ulong reward)
    {
        Lay("rr.r..").Give(Stamina, 1).Change((profile, _) =>
            profile.GameEventsData.Match3.Tasks["1"] = new() { Id = id, Step = step, Progress = new() { ["red"] = Math.Max(red, 3) - 3 } });
        run.Run(Swap(3, 0, 2, 0)).AssertEqual();
        Assert.Equal((nextId, id == nextId ? step + 1 : 0), (Game.FindTask()!.Id, Game.FindTask()!.Step));
        Assert.Equal(Game.Score + reward, run.Profile.GetResourceCount(Coins, run.Rules));
    }

    [Fact]
    public void After_the_last_task_chance_picks_one()
    {
        Lay("rr.r..").Give(Stamina, 1).Change((profile, _) => profile.GameEventsData.Match3.Tasks["1"] = new() { Id = 20, Step = 10 });
        var seed = run.Profile.RandomSeed;
        run.Run(Swap(3, 0, 2, 0), new SetTaskMatch3Command()).AssertEqual();
        // The seed has already been raised once when the task is picked, so the pick draws from
        // seed + 1 and leaves seed + 2.
        Assert.Equal((new DeterministicRandom(seed + 1).Next(0, 20) + 1, seed + 2), (Game.FindTask()!.Id, run.Profile.RandomSeed));
    }

    [Fact]
    public void Multiplicators_are_earned_in_each_game_and_keep_their_tasks()
    {
        // Unlocking goes by the score of the current game, which the new start sets back, while
        // tasks are kept by multiplicator.
        run.Change((profile, _) => profile.GameEventsData.Match3.Score = 3000)
            .AssertRefused(new Match3SetMultiplicatorCommand { Multiplicator = 16 }, "Match3 Multiplicator 16 not unlocked")
            .AssertRefused(new Match3SetMultiplicatorCommand { Multiplicator = 4 }, "must be")
            .Run(new Match3SetMultiplicatorCommand { Multiplicator = 8 }, new SetTaskMatch3Command(), new Match3StartGameCommand())
            .AssertRefused(new Match3SetMultiplicatorCommand { Multiplicator = 8 }, "Match3 Multiplicator 8 not unlocked");
        Assert.Equal(1UL, Game.Multiplicator);
        Assert.Equal(["1", "8"], Game.Tasks.Keys);
    }

    static Match3MakeMoveCommand Swap(int x1, int y1, int x2, int y2) => new() { X1 = x1, Y1 = y1, X2 = x2, Y2 = y2 };

    /// <summary>The rows given are the lowest.</summary>
    static Cell[][] Board(string board)
    {
        var rows = Enumerable.Reverse(board.Split(' ')).ToList();
        // Without letters the dots use four colors, so that even a swap of neighbours forms no
        // line; with letters they are a chequerboard of b and y, which leaves r and g free for the
        // drawing.
        var isPlain = !board.Any(char.IsLetter);
        return [.. Enumerable.Range(0, Match3.Width).Select(x => Enumerable.Range(0, Match3.Height).Select(y => (y < rows.Count ? rows[y][x] : '.') switch
        {
            '*' => new Cell { Special = SpecialType.Bomb },
            '+' => new Cell { Special = SpecialType.Rocket },
            '.' => new Cell { Color = (Match3.BallColor)(isPlain ? x % 2 + y % 2 * 2 : 2 + (x + y) % 2) },
            var letter => new Cell { Color = (Match3.BallColor)"rgby".IndexOf(letter) },
        }).ToArray())];
    }

    DualRun Lay(string board) => run.Change((profile, _) => profile.GameEventsData.Match3.Grid = Board(board));

    List<Match3Step> Preview(string board, BallPlace from, BallPlace to)
    {
        var steps = new List<Match3Step>();
        Assert.True(Match3.MakeMove(from, to, GameEventsServerData.CopyForPreview(Lay(board).Profile), run.Rules.Config<Constants>(run.Profile), steps.Add));
        return steps;
    }
}
