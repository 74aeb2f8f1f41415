namespace Velmorin.Playthrough;

public sealed class TileMergeWindowTests() : PuzzleTest(GameEventConfigData.GameType.tilemerge)
{
    const string Rearrange = ResourcesUtils.GameEventResourceTileMergeRearrange, Clear = ResourcesUtils.GameEventResourceTileMergeClear;

    static readonly Vector2[] strokes = [new(0, 120), new(-120, 0), new(0, -120), new(120, 0)];

    TileMergeWindow Window => Find<TileMergeWindow>("TileMergeWindow");

    TileMergeBoard Board => Find<TileMergeBoard>("TileMergeWindow/board");

    [Fact]
    public void Two_hundred_moves_with_boosters_and_a_new_game()
    {
        OpenHub();
        Give(Event.stamina_id, 500);
        Give(Rearrange, 2);
        Give(Clear, 1);
        Enter();
        Host.FrameTime = 0.1;
        var (random, gamesOver) = (new Random(1), 0);
        for (var move = 1; move <= 200 || gamesOver == 0; move++)
        {
            if (move is 10 or 30) Tap("TileMergeWindow/rearrangeButton");
            else if (move == 20) Tap("TileMergeWindow/clearButton");
            else Drag(Board, Vector2.Zero, strokes[random.Next(4)]);
            ToRest(Window);
            if (Games.TileMerge.IsGameOver)
            {
                gamesOver++;
                Tap("TwoButtonsWindow/rightConfirmButton");
                Assert.Equal(2, Board.Tiles.Count);
            }
            Assert.True(Board.Shows(Games.TileMerge.Grid!));
            Assert.All(Board.Tiles, tile => AssertAt(Board.MiddleOf(tile.Key), tile.Value));
        }
        Assert.Equal((0UL, 0UL), (Player.Count(Rearrange), Player.Count(Clear)));
    }

    [Fact]
    public void Short_strokes_and_walls_cost_nothing_and_keys_slide()
    {
        OpenHub();
        Enter();
        Prepare(games => games.TileMerge.Grid = [[0, 0, 0, 0], [0, 0, 0, 0], [1, 0, 0, 0], [1, 0, 0, 0]]);
        var stamina = Player.Count(Event.stamina_id);

        Drag(Board, Vector2.Zero, new(39, 0));
        Press(Key.Left);
        Assert.Equal(stamina, Player.Count(Event.stamina_id));
        Assert.Contains(Game.Root.Tree().OfType<Label>(), label => label.Text == "#game_event_try_another_move_fly_text");

        Drag(Board, Vector2.Zero, new(60, 60));
        ToRest(Window);
        Assert.Equal(2, Games.TileMerge.Grid![0][0]);
        Press(Key.D);
        Assert.Equal(stamina - 2, Player.Count(Event.stamina_id));
    }

    [Fact]
    public void Multipliers_switch_and_a_finished_board_keeps_the_boosters()
    {
        OpenHub(profile => profile.GameEventsData.TileMerge.MaxScoreEver = 2000);
        Give(Clear, 1);
        Enter();
        foreach (var (button, expected) in new[] { ("x8", 1UL), ("x4", 4UL), ("x4", 1UL) })
        {
            Tap($"TileMergeWindow/{button}Button");
            Assert.Equal(expected, Games.TileMerge.Multiplicator);
        }

        Prepare(games => games.TileMerge.IsGameOver = true);
        Tap("TileMergeWindow/clearButton");
        Assert.True(IsShown<TwoButtonsWindow>());
        Assert.Equal(1UL, Player.Count(Clear));
    }

    [Fact]
    public void Gallery()
    {
        OpenHub(profile => profile.GameEventsData.TileMerge.MaxScoreEver = 3184);
        Keep("hub");
        Give(Rearrange, 2);
        Give(Event.resource_id, 1260);
        Enter();
        Prepare(games => (games.TileMerge.Grid, games.TileMerge.Score, games.TileMerge.Multiplicator) = ([[0, 0, 1, 0], [2, 0, 3, 1], [4, 5, 5, 3], [9, 8, 7, 2]], 3120, 4));
        Host.Press(Key.Right);
        Keep("merge", after: 0.22);
        Tap("TileMergeWindow/handbookButton");
        Tap(All<TileMergeHandbookElement>()[15]);
        Assert.Equal("32768", Text("TileMergeHandbookWindow/info/pointsText"));
        Keep("finds");
        Press(Key.Escape);
        Tap("TileMergeWindow/tutorialButton");
        KeepRulesPages();
    }
}
