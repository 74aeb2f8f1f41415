/*
 * Plays the block slide game through DualRun and compares the grid, resources, seed and reported
 * ratings with what each rule should leave. A new run with a started game is made for each test;
 * Lay then overwrites the board, the predicted line and the next free id, so that later commands
 * start from a known state. Board turns drawn rows into a grid, which some tests pass straight to
 * the grid functions.
 */
namespace Velmorin.SharedRules.Tests;

/// <summary>Boards are written from the top, down to row 0: a block by its id, * a gift, a dot an empty cell.</summary>
public sealed class BlockSlideTests
{
    const string Event = "game_event_block_slide", Stamina = "game_stamina_block_slide";
    const string Little = ResourcesUtils.BlockSlideLittleShell, Large = ResourcesUtils.BlockSlideLargeShell, Deluxe = ResourcesUtils.BlockSlideDeluxeShell;
    /// <summary>
    /// The place of a letter is the block's id: a is 10, k is 20. The star is not in the text, so
    /// IndexOf gives -1, the id of a gift.
    /// </summary>
    const string Ids = ".123456789abcdefghijklmnopqrstuvwxyz";
    const int Sums = 10, Bests = 11;

    DualRun run = new DualRun().StartActivity(Event).Give(Stamina, 1).Run(new BlockSlideStartGameCommand());

    GameBlockSlideServerData Game => run.Profile.GameEventsData.BlockSlide;

    /// <summary>
    /// Equal codes side by side join into a block, but a long stretch is cut: 1;1;1 becomes a block
    /// of two and one of one, and 2;2;2;2 one of three and one of one. Zero is a gap. Ids go on
    /// from row 0 to row 1, and -1 makes a gift in row 0 but an ordinary block in row 1.
    /// </summary>
    [Theory]
    [InlineData("2;2;0;3;3;3;1;0", "11.2223.", "44.5556.")]
    [InlineData("1;1;1;0;2;2;2;2", "112.3334", "556.7778")]
    [InlineData("-1;0;0;0;0;0;0;0", "*.......", "1.......")]
    public void Codes_are_dealt_as_blocks_and_never_as_a_second_gift(string codes, string first, string second)
    {
        var lines = ActivitySheets.Table<GameBlockSlideLinePredictedConfigProvider>("id=1 combinations=", $"combinations={codes}", "id=2 combinations=0;0;0;0;0;0;0;3");
        run = new DualRun(content: TestContent.With(lines)).Give(Stamina, 1);
        var seed = run.Profile.RandomSeed;
        run.Run(new BlockSlideStartGameCommand()).AssertRefused(new BlockSlideStartGameCommand(), "BlockSlide Not enough resource " + Stamina);

        // The last row of the sheet is never dealt.
        Assert.Equal(Board($"{second} {first}"), Game.Grid);
        Assert.Equal((true, seed + 1), (Game.IsRunning(), run.Profile.RandomSeed));
    }

    /// <summary>
    /// Direction is a signed number of cells. Block 1 lies in columns 1 and 2 and block 2 in 4 and
    /// 5, so -2 would leave the board, 2 would run into block 2 and 3 would pass column 7.
    /// int.MaxValue overflows when it is added to a column.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 1)]
    [InlineData(9, 1)]
    [InlineData(1, -2)]
    [InlineData(1, 2)]
    [InlineData(2, 3)]
    [InlineData(2, int.MaxValue)]
    [InlineData(2, int.MinValue)]
    public void A_slide_needs_a_block_and_room(int id, int delta) =>
        Lay(".11.22..").AssertRefused(new BlockSlideMoveBlockCommand { BlockId = id, Direction = delta }, "");

    [Fact]
    public void Rows_of_one_turn_make_a_combo_and_a_gift_pays_what_was_shown()
    {
        Lay("a....... 7778888* 55566669 11122223");
        // The preview must run before the command, on the same state and seed, or the gift it
        // shows would not be the one paid.
        var steps = BlockSlideTurn.Preview(run.Profile, run.Rules, copy => GameBlockSlide.MoveBlock(copy, 10, 1), isSlide: true);
        var rows = steps.OfType<BlockSlideStep.Cleared>().Take(3).ToList();
        var gift = Assert.Single(rows[2].Gifts);
        var owned = run.Profile.GetResourceCount(gift.RewardId, run.Rules);
        run.Run(new BlockSlideMoveBlockCommand { BlockId = 10, Direction = 1 }).AssertEqual();

        Assert.Equal([(1, 40UL), (2, 60UL), (3, 80UL)], rows.Select(row => (row.Combo, row.Points)));
        Assert.Equal(steps[^1].Grid, Game.Grid);
        Assert.Equal(owned + ulong.Parse(gift.RewardValue), run.Profile.GetResourceCount(gift.RewardId, run.Rules));
        Assert.Equal((Game.Score, Game.Score), (Game.MaxScoreTasks, Game.MaxScore));
        Assert.Equal([(Sums, (int)Game.Score), (Bests, (int)Game.Score)], run.Events.Reports.Where(report => report.RatingId is Sums or Bests));
        Assert.InRange(GameBlockSlide.CountAliveRows(Game.Grid!), 3, 4);
    }

    [Fact]
    public void A_gift_stands_before_the_block_to_its_left_in_a_signature() =>
        Assert.Equal([1, 2, 3, 2], GameBlockSlide.GetLineSignature(Board("44*77799")[0]));

    [Fact]
    public void Of_two_gifts_only_the_lower_falls()
    {
        // The upper gift hangs over empty cells and still stays in row 3, while the lower one
        // drops to row 0 and the block of two follows into row 1.
        var grid = Board("...*.... 11...... *....... ........");
        while (GameBlockSlide.ApplyGravityStep(grid)) continue;
        Assert.Equal(Board("...*.... ........ 11...... *......."), grid);
    }

    [Fact]
    public void The_game_ends_at_the_top_and_the_totals_last_for_the_run()
    {
        // The slide completes none of the nine rows, so the line that comes after it ends the
        // game.
        Lay("9....... 8....... 7....... 6....... 5....... 4....... 3....... 2....... 1.a.....")
            .Change((profile, _) => profile.GameEventsData.BlockSlide.MaxScore = profile.GameEventsData.BlockSlide.MaxScoreTasks = 70)
            .Run(new BlockSlideMoveBlockCommand { BlockId = 10, Direction = 1 });
        Assert.False(Game.IsRunning());
        run.Give(Large, 1).AssertRefused(new BlockSlideMoveBlockCommand { BlockId = 10, Direction = 1 }, "")
            .AssertRefused(new BlockSlideUseLargeShellCommand { ResourceId = Large }, "");

        // A start without an ActivityGuid keeps both totals; one that names a run new to the game
        // sets them to zero.
        run.Give(Stamina, 2).Run(new BlockSlideStartGameCommand());
        Assert.Equal((70UL, 70UL), (Game.MaxScore, Game.MaxScoreTasks));
        run.Run(new BlockSlideStartGameCommand { ActivityGuid = run.GuidOf(Event) }).AssertEqual();
        Assert.Equal((0UL, 0UL), (Game.MaxScore, Game.MaxScoreTasks));
    }

    [Fact]
    public void A_new_week_has_no_points_yet()
    {
        var claim = new ClaimQuestRewardCommand { Ids = [2201, 2211] };
        run.StartActivity("sa_always").StartActivity(Event).Give(Stamina, 1)
            .AssertRefused(new BlockSlideStartGameCommand { ActivityGuid = run.GuidOf("sa_always") }, "is a run of another event")
            .Run(new BlockSlideStartGameCommand { ActivityGuid = run.GuidOf(Event) })
            .Change((profile, _) => profile.GameEventsData.BlockSlide.MaxScore = profile.GameEventsData.BlockSlide.MaxScoreTasks = 300).Run(claim);
        Assert.Equal(2, run.Profile.QuestsData.Quests.Count(quest => quest.IsClaimed));

        // No game is started in the second run before the claim, so the 300 points of the first
        // must not count for it.
        run.FinishActivity(Event).Run(new FinishActivitiesQuestsCommand { ActivityNames = [Event] }).StartActivity(Event).Run(claim);

        Assert.DoesNotContain(run.Profile.QuestsData.Quests, quest => quest.IsClaimed);
    }

    /// <summary>
    /// New blocks take ids from k on: the little shell cuts 1111 into four single blocks, the large
    /// one makes two pairs of it and three singles of 222. The deluxe shell aimed at 6 takes 222
    /// away as well, and 7 falls one row.
    /// </summary>
    [Theory]
    [InlineData(Little, 1, "7....... 6....... klmn222.")]
    [InlineData(Large, 0, "7....... 6....... kkllmno.")]
    [InlineData(Deluxe, 6, "........ 7....... 1111....")]
    public void Shells_cut_and_remove_without_a_new_line(string shell, int id, string after)
    {
        Lay("7....... 6....... 1111222.").AssertRefused(Use(shell, id, shell), "BlockSlide Not enough resource " + shell)
            .Give(shell, 1).Give("gold", 5).AssertRefused(Use(shell, id, "gold"), "is paid with").Run(Use(shell, id, shell)).AssertEqual();
        Assert.Equal(Board(after), Game.Grid);
        Assert.Equal(0UL, run.Profile.GetResourceCount(shell, run.Rules));
    }

    [Fact]
    public void A_little_shell_is_kept_when_there_is_nothing_to_cut_and_reports_only_its_gain()
    {
        // Cutting 3333 drops its second piece into the gap of *.111777, which fills and clears.
        // Block 6 has one cell and -1 is a gift, so neither can be cut.
        Lay("6....... 5....... 4....... 3333.... *.111777").Give(Little, 1)
            .AssertRefused(Use(Little, 6, Little), "").AssertRefused(Use(Little, -1, Little), "").Run(Use(Little, 3, Little));
        Assert.Equal([(Sums, (int)Game.Score)], run.Events.Reports.Where(report => report.RatingId is Sums or Bests));
    }

    static CommandDataBase Use(string shell, int id, string paidWith) => shell switch
    {
        Little => new BlockSlideUseLittleShellCommand { BLockId = id, ResourceId = paidWith },
        Large => new BlockSlideUseLargeShellCommand { ResourceId = paidWith },
        _ => new BlockSlideUseDeluxeShellCommand { BlockId = id, ResourceId = paidWith },
    };

    static int[][] Board(string rows) => [.. Enumerable.Reverse(rows.Split(' ')).Concat(Enumerable.Repeat("........", GameBlockSlide.Height))
        .Take(GameBlockSlide.Height).Select(row => row.Select(cell => Ids.IndexOf(cell)).ToArray())];

    DualRun Lay(string rows) => run.Change((profile, _) =>
    {
        // Id is the next one to be given. It lies above the ids that the tests draw, so new blocks
        // cannot share an id with those laid.
        var game = profile.GameEventsData.BlockSlide;
        (game.Grid, game.GridPredicted, game.Id) = (Board(rows), Board("h.......")[0], Ids.IndexOf('k'));
    });
}
