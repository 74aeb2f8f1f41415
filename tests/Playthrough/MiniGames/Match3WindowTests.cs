namespace Velmorin.Playthrough;

public sealed class Match3WindowTests() : PuzzleTest(GameEventConfigData.GameType.match3)
{
    GameMatch3Window Window => Find<GameMatch3Window>("GameMatch3Window");

    Match3Board Board => Find<Match3Board>("GameMatch3Window/board");

    Cell[][] Balls => Games.Match3.Grid!;

    [Fact]
    public void Two_hundred_moves_with_specials_and_a_multiplier()
    {
        OpenHub();
        Give(Event.stamina_id, 2000);
        Enter();
        Host.FrameTime = 0.1;
        var random = new Random(1);
        for (var move = 1; move <= 200; move++)
        {
            if (move == 120)
            {
                Tap("GameMatch3Window/multiplicator16");
                Tap("GameMatch3Window/multiplicator8");
                Assert.Equal(8UL, Games.Match3.Multiplicator);
                Wait(1);
            }
            var (moves, score) = (Match3.GetPossibleMoves(Balls).ToList(), Games.Match3.Score);
            Swap(moves[random.Next(moves.Count)]);
            ToRest(Window);
            Assert.True(Games.Match3.Score > score);
            AssertBoardIsTrue();
        }
    }

    [Fact]
    public void A_ball_that_makes_no_line_goes_back_and_a_dead_board_offers_a_new_one()
    {
        OpenHub();
        Enter();
        Prepare(games => LayWithoutMoves(games.Match3).At(new(5, 6)).Color = null);
        var stamina = Player.Count(Event.stamina_id);
        foreach (var stroke in new Vector2[] { new(30, 0), new(-120, 0), new(120, 0) })
        {
            Drag(Board, Board.MiddleOf(new BallPlace(0, 0)), stroke);
            ToRest(Window);
            AssertBoardIsTrue();
        }
        Assert.Equal(stamina, Player.Count(Event.stamina_id));

        Press(Key.Escape);
        Change(profile => (profile.GameEventsData.Match3.Score, LayWithoutMoves(profile.GameEventsData.Match3).At(new(5, 6)).Special) = (500, Match3.SpecialType.None));
        Tap("GameEventWindow/enterButton");
        Tap("TwoButtonsWindow/rightConfirmButton");
        Wait(1);
        Assert.Equal("0", Text("GameMatch3Window/plaque/score"));
        AssertBoardIsTrue();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cascade_that_is_cut_short_loses_nothing(bool byClaimPhase)
    {
        OpenHub();
        Enter();
        var window = Window;
        Swap(Match3.GetPossibleMoves(Balls).First());
        Wait(0.25);
        Assert.True(window.IsBusy);
        var score = Games.Match3.Score;
        if (byClaimPhase) ToClaimPhase();
        else Press(Key.Escape);

        Assert.IsType<GameEventWindow>(TopWindow);
        Assert.InRange(score, 30UL, Player.Count(Event.resource_id));
        if (byClaimPhase) return;
        Enter();
        AssertBoardIsTrue();
        Swap(Match3.GetPossibleMoves(Balls).First());
        Assert.True(Games.Match3.Score > score);
    }

    [Fact]
    public void Gallery()
    {
        OpenHub();
        Keep("hub");
        Enter();
        Prepare(games =>
        {
            (games.Match3.Score, games.Match3.Tasks["1"]) = (3415, new() { Id = 4, Step = 2, Progress = new() { ["red"] = 9, ["blue"] = 1 } });
            (games.Match3.Grid![2][4], games.Match3.Grid[4][2]) = (new() { Special = Match3.SpecialType.Rocket }, new() { Special = Match3.SpecialType.Bomb });
            games.Match3.Tasks["8"] = new() { Id = 19 };
        });
        Keep("board");
        Tap("GameMatch3Window/multiplicator8");
        Wait(1);
        Swap((new(2, 4), new(2, 3)));
        Keep("rocket", after: 0.27);
        ToRest(Window);
        Tap("GameMatch3Window/tutorialButton");
        KeepRulesPages();
    }

    /// <summary>But for a bomb in the upper right corner.</summary>
    static Cell[][] LayWithoutMoves(Match3ServerData game)
    {
        foreach (var place in Match3.AllPlaces) game.Grid![place.X][place.Y] = new() { Color = (Match3.BallColor)(place.X % 2 + place.Y % 2 * 2) };
        game.Grid![5][6].Special = Match3.SpecialType.Bomb;
        return game.Grid;
    }

    void Swap((BallPlace From, BallPlace To) move) => Drag(Board, Board.MiddleOf(move.From), Board.MiddleOf(move.To) - Board.MiddleOf(move.From));

    void AssertBoardIsTrue()
    {
        var board = Board;
        Assert.True(board.Shows(Balls));
        Assert.All(board.Balls, ball => AssertAt(board.MiddleOf(ball.Key), ball.Value));
    }
}
