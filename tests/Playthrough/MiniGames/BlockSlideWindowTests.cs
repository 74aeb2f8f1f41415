namespace Velmorin.Playthrough;

public sealed class BlockSlideWindowTests() : PuzzleTest(GameEventConfigData.GameType.blockslide)
{
    static readonly (string Button, string Id)[] shells =
        [("little", ResourcesUtils.BlockSlideLittleShell), ("large", ResourcesUtils.BlockSlideLargeShell), ("deluxe", ResourcesUtils.BlockSlideDeluxeShell)];

    GameBlockSlideWindow Window => Find<GameBlockSlideWindow>("GameBlockSlideWindow");

    BlockSlideBoard Board => Find<BlockSlideBoard>("GameBlockSlideWindow/board");

    int[][] Planks => Games.BlockSlide.Grid!;

    [Fact]
    public void Two_hundred_moves_with_shells_and_new_games()
    {
        Begin();
        Host.FrameTime = 0.1;
        var (random, gamesOver) = (new Random(1), 0);
        for (var move = 1; move <= 200; move++)
        {
            var blocks = GameBlockSlide.GetBlocksFromGrid(Planks);
            if (move % 10 == 0 && blocks.FindLast(block => block.Size > 1) is { Size: > 1 } target)
            {
                var (button, id) = shells[move / 10 % 3];
                Tap($"GameBlockSlideWindow/{button}ShellButton");
                var spent = Profile.Statistic.ResourceSpent.GetValueOrDefault(id);
                Push(target, 0);
                Assert.Equal(spent + 1, Profile.Statistic.ResourceSpent[id]);
            }
            else
            {
                var slides = blocks.SelectMany(block => new[] { GameBlockSlide.QueryRange(Planks, block).Lowest, GameBlockSlide.QueryRange(Planks, block).Highest }
                    .Where(x => x != block.X).Select(x => (Block: block, By: x - block.X))).ToList();
                var (slide, nextId) = (slides[random.Next(slides.Count)], Games.BlockSlide.Id);
                Push(slide.Block, slide.By);
                Assert.NotEqual(nextId, Games.BlockSlide.Id);
            }
            ToRest(Window);
            AssertBoardIsTrue();
            if (Games.BlockSlide.IsRunning()) continue;
            gamesOver++;
            Tap("GameBlockSlideWindow/failGameContainer/tryAgainButton");
            Tap("GameBlockSlideWindow/startGameContainer/startGameButton");
        }
        Assert.InRange(gamesOver, 1, 20);
    }

    [Fact]
    public void A_plank_stops_at_its_neighbour_and_half_a_cell_is_no_move()
    {
        Begin();
        Lay([0, 1, 1, 2, 0, 0, 0, 0], [0, 0, 0, 3, 0, 0, 0, 0]);
        var before = RulesJson.Write(Games.BlockSlide);
        Push(new(1, 2, 1, 0), 3);
        Push(new(1, 2, 1, 0), -0.45f);
        ToRest(Window);
        Assert.Equal(before, RulesJson.Write(Games.BlockSlide));
        AssertBoardIsTrue();

        Push(new(1, 2, 1, 0), -3);
        Assert.Equal(0, GameBlockSlide.GetBlocksFromGrid(Planks).Find(block => block.Id == 1).X);
    }

    [Fact]
    public void Two_parcels_are_shown_and_one_that_is_cleared_is_opened()
    {
        Begin();
        Lay([1, 1, 1, 1, 2, 2, 2, 0], [3, 3, 0, 0, 0, 0, -1, 0], [0, -1, 0, 0, 0, 0, 0, 0]);
        Push(new(-1, 1, 1, 2), 1);
        Assert.False(Window.IsBusy);

        Tap("GameBlockSlideWindow/littleShellButton");
        Push(new(-1, 1, 6, 1), 1);
        Until(IsShown<RewardsWindow>);
        ToRest(Window);
        AssertBoardIsTrue();
    }

    [Fact]
    public void Closing_in_the_middle_of_a_turn_loses_nothing()
    {
        Begin();
        Lay([1, 1, 1, 1, 2, 2, 2, 0], [0, 0, 0, 0, 0, 0, 3, 0]);
        Push(new(3, 1, 6, 1), 1);
        Press(Key.Escape);
        Enter();
        AssertBoardIsTrue();
        Assert.Equal(Games.BlockSlide.Score.Digits(), Text("GameBlockSlideWindow/plaque/score"));
        Assert.NotEqual(0UL, Games.BlockSlide.Score);
    }

    [Fact]
    public void A_parcel_is_paid_when_play_ends_in_the_middle_of_its_turn()
    {
        Begin();
        Lay([1, 1, 1, 1, 2, 2, 2, 0], [0, 0, 0, 0, 0, 0, -1, 0]);
        Push(new(-1, 1, 6, 1), 1);
        Assert.True(Window.IsBusy);
        ToClaimPhase();

        Assert.IsType<GameEventWindow>(TopWindow);
        Assert.Equal(1UL, Profile.Statistic.ResourceSpent[ResourcesUtils.BlockSlidePresent]);
        Assert.False(Get<GameUi>().KeepsGainsSecret);
    }

    [Fact]
    public void Tasks_are_claimed_by_the_tab()
    {
        Begin();
        Prepare(games => (games.BlockSlide.MaxScoreTasks, games.BlockSlide.MaxScore) = (350, 350));
        var gems = Player.Count("gems");
        Tap("GameBlockSlideWindow/blockSlideTasksButton");
        Tap("EventsTasksWindow/singleScoreButton");
        Keep("tasks");
        Tap(All<DailyQuestElement>()[0].Tree().OfType<UIButton>().Last(button => button.ActiveInTree));

        Assert.True(IsShown<RewardsWindow>());
        Assert.Equal(gems + 5, Player.Count("gems"));
        var quests = Get<ActivitiesQuestsModule>();
        Assert.False(EventsTasksWindow.CheckBadge(Player, quests, Event.activity_name, visualGroup: "block_slide_local_score"));
        Assert.True(EventsTasksWindow.CheckBadge(Player, quests, Event.activity_name));
    }

    [Fact]
    public void An_open_task_leads_to_what_is_to_be_done_next()
    {
        OpenHub();
        Follow("GameEventWindow/achievementsButton", to: "startGameButton");
        Tap("GameBlockSlideWindow/startGameContainer/startGameButton");
        Follow("GameBlockSlideWindow/blockSlideTasksButton", to: "board");
        FillTheDeck();
        Follow("GameBlockSlideWindow/blockSlideTasksButton", to: "tryAgainButton");

        void Follow(string tasksButton, string to)
        {
            Tap(tasksButton);
            Tap(All<DailyQuestElement>()[0].Tree().OfType<UIButton>().Last(button => button.ActiveInTree));
            Until(() => Get<QuestGoToController>().PointsAt?.Name == to, 2);
            Assert.False(IsShown<EventsTasksWindow>());
        }
    }

    [Fact]
    public void Gallery()
    {
        OpenHub();
        Keep("hub");
        Enter();
        Keep("start");
        Tap("GameBlockSlideWindow/startGameContainer/startGameButton");
        Give(shells[1].Id, 3);
        Lay([1, 1, 2, 2, 3, 3, 3, 3], [4, 4, 4, 5, 0, 6, 6, 7], [8, 8, 0, 9, 0, 10, 10, -1], [11, 0, 0, 12, 0, 0, 13, 13], [14, 14, 14, 15, 0, 0, 0, 0]);
        Tap("GameBlockSlideWindow/largeShellButton");
        Keep("shell");
        Tap("GameBlockSlideWindow/largeShellButton");
        Push(new(15, 1, 3, 4), 1);
        Until(() => Sees("GameBlockSlideWindow/comboContainer"));
        Keep("combo", after: 0.2);
        ToRest(Window);
        FillTheDeck();
        Keep("game-over");
        Tap("GameBlockSlideWindow/tutorialButton");
        KeepRulesPages();
    }

    void Begin()
    {
        OpenHub();
        foreach (var (_, id) in shells) Give(id, 10);
        Enter();
        Tap("GameBlockSlideWindow/startGameContainer/startGameButton");
    }

    void FillTheDeck()
    {
        Lay([.. Enumerable.Range(1, 9).Select(id => new[] { 0, 0, id, id, id, id, 0, 0 })]);
        Push(new(9, 4, 2, 8), 1);
        ToRest(Window);
    }

    /// <summary>From the bottom up.</summary>
    void Lay(params int[][] rows) => Prepare(games =>
    {
        games.BlockSlide.Grid = [.. Enumerable.Range(0, GameBlockSlide.Height).Select(y => y < rows.Length ? rows[y] : new int[GameBlockSlide.Width])];
        (games.BlockSlide.GridPredicted, games.BlockSlide.Id) = ([97, 97, 0, 98, 99, 99, 0, 0], 100);
    });

    void Push(GameBlockSlide.Block block, float columns) => Drag(Board, Board.MiddleOf(block), new Vector2(columns * BlockSlideBoard.CellSize, 0));

    void AssertBoardIsTrue()
    {
        var board = Board;
        Assert.True(board.Shows(Planks));
        Assert.All(board.Blocks, view => AssertAt(board.MiddleOf(view.Block), view));
    }
}
