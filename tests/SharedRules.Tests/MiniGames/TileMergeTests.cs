/*
 * Plays the tile merge game through DualRun on boards of levels, each row an array. Lay puts a
 * board into the profile, which is enough for moves to be accepted without a start command. The
 * tile that follows a move is random, so tests learn it from a preview on a copy, fix the seed, or
 * check only a range.
 */
using static Velmorin.SharedRules.TileMergeMoveDirection;

namespace Velmorin.SharedRules.Tests;

public sealed class TileMergeTests
{
    const string Event = "game_event_tile_merge", Stamina = "game_stamina_tile_merge", Coins = "game_event_resource_tile_merge";
    const int Sums = 6, Bests = 7;

    readonly DualRun run = new DualRun().StartActivity(Event);

    TileMergeServerData Game => run.Profile.GameEventsData.TileMerge;

    /// <summary>
    /// Two equal tiles make one of the next level and score 2 to the power of that level: 1111
    /// gives two merges of 4. A tile merges once in a move, counted from the edge it slides to, so
    /// 1012 stops at 2200. In 1300 0300 1300 2000 column 0 scores 4, and column 1, with three tiles
    /// of level 3, scores 16.
    /// </summary>
    [Theory]
    [InlineData("1111 0000 0000 0000", Left, "2200 0000 0000 0000", 8)]
    [InlineData("2220 0000 0000 0000", Left, "3200 0000 0000 0000", 8)]
    [InlineData("2220 0000 0000 0000", Right, "0023 0000 0000 0000", 8)]
    [InlineData("1012 0000 0000 0000", Left, "2200 0000 0000 0000", 4)]
    [InlineData("1300 0300 1300 2000", Up, "2400 2300 0000 0000", 20)]
    [InlineData("1300 0300 1300 2000", Down, "0000 0000 2300 2400", 20)]
    [InlineData("0120 0000 0000 0000", Left, "1200 0000 0000 0000", 0)]
    public void A_slide_merges_from_its_edge_and_tells_its_steps(string before, TileMergeMoveDirection direction, string after, int points)
    {
        Lay(before).Give(Stamina, 1);
        var steps = new List<TileMergeStep>();
        // The preview runs first and on the same seed, so its last step names the tile that the
        // command will add; that tile is then written into the expected board.
        TileMerge.Move(GameEventsServerData.CopyForPreview(run.Profile), run.Rules.Config<Constants>(run.Profile), direction, listener: steps.Add);
        run.Run(new TileMergeMakeMoveCommand { Direction = direction }).AssertEqual();

        var added = Assert.IsType<TileMergeStep.Added>(steps[^1]);
        var expected = Board(after);
        expected[added.Place.Row][added.Place.Column] = added.Level;
        Assert.Equal(expected, Game.Grid);
        Assert.Equal(((ulong)points, 0UL), (Game.Score, Count(Stamina)));
        // A move without a merge still costs stamina but reports nothing.
        Assert.Equal(points == 0 ? [] : [(Sums, points), (Bests, points)], run.Events.Reports.Where(report => report.RatingId is Sums or Bests));
    }

    [Fact]
    public void A_start_draws_place_then_level_for_each_of_two_tiles()
    {
        // Each tile takes a seed of its own, so 1 ends as 3. 270369 % 16 = 1 picks the second of
        // 16 empty cells, and 540738 % 15 = 3 the fourth of the 15 left. The best score of 70
        // survives the start.
        run.Change((profile, _) => (profile.RandomSeed, profile.GameEventsData.TileMerge.MaxScoreEver) = (1, 70));
        run.Run(new TileMergeStartCommand { ActivityGuid = run.GuidOf(Event) }).AssertEqual();

        // Seed 1 gives 270369 and 67634689; seed 2 gives 540738 and 134253570.
        Assert.Equal(Board("0100 1000 0000 0000"), Game.Grid);
        Assert.Equal((3, 70UL, run.GuidOf(Event)), (run.Profile.RandomSeed, Game.MaxScoreEver, Game.ActivityGuid));
    }

    [Fact]
    public void What_moves_nothing_costs_nothing()
    {
        run.Give(Stamina, 5).AssertRefused(new TileMergeMakeMoveCommand(), "TileMerge is not started");
        Lay("3210 0000 0000 0000").AssertRefused(new TileMergeMakeMoveCommand { Direction = Left }, "")
            .AssertRefused(new TileMergeMakeMoveCommand { Direction = (TileMergeMoveDirection)7 }, "");
    }

    [Fact]
    public void The_game_ends_with_the_tile_that_fills_the_board()
    {
        // The slide closes the bottom row to 567 and the new tile takes the last cell, where
        // nothing beside it is equal.
        Lay("3434 4343 3434 0567").Give(Stamina, 5).Run(new TileMergeMakeMoveCommand { Direction = Left });
        Assert.True(Game.IsGameOver);
        // Sorting the tiles does not reopen a finished game.
        run.Give(ResourcesUtils.GameEventResourceTileMergeRearrange, 1).Run(new TileMergeRearrangeCommand())
            .AssertRefused(new TileMergeMakeMoveCommand { Direction = Up }, "");
    }

    [Fact]
    public void The_highest_tiles_score_the_last_entry_and_never_merge()
    {
        // FF merges into level 16, and as the table of 16 values has no index 16, its last entry,
        // 32768, is scored. GG stays two tiles.
        Lay("FF00 GG00 0000 0000").Give(Stamina, 1).Run(new TileMergeMakeMoveCommand { Direction = Left });
        Assert.Equal((16, 16, 16, 32768UL, 4096UL), (Game.Grid![0][0], Game.Grid[1][0], Game.Grid[1][1], Game.Score, Count(Coins)));
        Assert.Contains(run.Log, line => line.Contains("Values count is 16, index is 16"));
    }

    [Fact]
    public void A_multiplicator_needs_its_score_costs_more_and_deals_higher_tiles()
    {
        // Stake 8 opens at 6000 and costs 8 stamina a move, so 7 is one short.
        Lay("0100 0000 0000 0000").Give(Stamina, 7).Change((profile, _) => profile.GameEventsData.TileMerge.MaxScoreEver = 5999)
            .AssertRefused(new TileMergeSetMultiplicatorCommand { Multiplicator = 8 }, "TileMerge Multiplicator 8 not unlocked")
            .AssertRefused(new TileMergeSetMultiplicatorCommand { Multiplicator = 2 }, "TileMerge Multiplicator must be 4 or 8 or 1")
            .Change((profile, _) => profile.GameEventsData.TileMerge.MaxScoreEver = 6000)
            .Run(new TileMergeSetMultiplicatorCommand { Multiplicator = 8 })
            .AssertRefused(new TileMergeMakeMoveCommand { Direction = Left }, "TileMerge Not enough resource " + Stamina)
            .Give(Stamina, 1).Run(new TileMergeMakeMoveCommand { Direction = Left });
        Assert.Equal(0UL, Count(Stamina));
        // The tile laid is of level 1, so the highest level here is that of the dealt one.
        Assert.InRange(Game.Grid!.SelectMany(row => row).Max(), 5, 6);
    }

    [Fact]
    public void Boosters_sort_and_clear()
    {
        Lay("3100 0200 0000 0001").AssertRefused(new TileMergeRearrangeCommand(), "not enough game_event_resource_tile_merge_rearrange")
            .AssertRefused(new TileMergeClearCommand(), "not enough game_event_resource_tile_merge_clear")
            .Give(ResourcesUtils.GameEventResourceTileMergeRearrange, 1).Run(new TileMergeRearrangeCommand());
        Assert.Equal(Board("1000 1000 2000 3000"), Game.Grid);

        // Points won by clearing go to the score but neither to MaxScore nor to a rating.
        run.Give(ResourcesUtils.GameEventResourceTileMergeClear, 1).Run(new TileMergeClearCommand()).AssertEqual();
        Assert.Equal((12UL, 0UL, 1UL, 15), (Game.Score, Game.MaxScore, Count(Coins), TileMerge.GetEmptyCells(run.Profile).Count));
        Assert.Equal((0UL, 0), (Count(ResourcesUtils.GameEventResourceTileMergeClear), run.Events.Reports.Count));
    }

    static int[][] Board(string rows) => [.. rows.Split(' ').Select(row => row.Select(level => "0123456789ABCDEFG".IndexOf(level)).ToArray())];

    DualRun Lay(string rows) => run.Change((profile, _) => profile.GameEventsData.TileMerge.Grid = Board(rows));

    ulong Count(string id) => run.Profile.GetResourceCount(id, run.Rules);
}
