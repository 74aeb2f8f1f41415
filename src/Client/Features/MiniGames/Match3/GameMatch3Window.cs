/*
 * Runs the match-three game between the profile and the board on the screen. A drag reaches
 * OnBallMoveRequested, which refuses it or starts MakeMove through PlayMove; that works out the
 * steps on a copy, executes the command and then animates. When the move ends, the base class
 * compares board and profile, calls Refresh and then AfterMove, which offers a new game if no move
 * is left. Score and order count along from the board's events meanwhile, and Refresh brings them
 * to the profile's values.
 */
namespace Velmorin.Client.Features;

/// <summary>Coloured cargo: swap two balls into a line, and fill the orders.</summary>
public sealed partial class GameMatch3Window(GameUi ui, SoundManager sound, GameEventOffers offers) : MiniGameWindow(ui, sound, offers)
{
    protected override bool BoardIsTrue => board.Shows(State.Grid!);

    Match3ServerData State => Player.Profile.GameEventsData.Match3;

    /// <summary>
    /// Needs a grid, so it may be asked only once PrepareForShow has started or resumed a game.
    /// </summary>
    bool IsStuck => !Match3.GetPossibleMoves(State.Grid!).Any();

    /// <summary>
    /// Subscribing to Collected and Scored again at each show would count a ball or its points more
    /// than once, so it is done here and not in PrepareForShow.
    /// </summary>
    protected override void OnCreated()
    {
        (board.TakesMoves, board.OnMoveRequested) = (() => TakesMoves, OnBallMoveRequested);
        board.Collected += tasksMatch3Panel.Count;
        board.Scored += points => plaque.Score.CountTo(plaque.Score.Value + points);
        stamina.OnPlus = OpenShowEnoughStamina;
        multiplicator8.SetOnClickAction(() => SetMultiplicator(Match3.MultX8));
        multiplicator16.SetOnClickAction(() => SetMultiplicator(Match3.MultX16));
        tutorialButton.SetOnClickAction(() => Windows.Show<GameMatch3TutorialWindow, GameEventWindow.ShowData>(Data));
    }

    protected override void PrepareForShow()
    {
        base.PrepareForShow();
        // Without a grid, or with one from another activity, a new game is started; otherwise the
        // saved one goes on and only its task is set. Either way this comes before the lines below
        // read State.
        if (State.Grid is null || State.ActivityGuid != Data.ServerData.Guid) StartGame();
        else Player.Execute(new SetTaskMatch3Command());
        bg.Address = Event.bg_name + "_2";
        plaque.Score.Set(State.Score);
        coins.Init(Ui, Event.resource_id);
        stamina.Follow(Ui, Event.stamina_id, Showing);
        RebuildBoard();
    }

    /// <summary>
    /// A saved board may have no moves left, so the check that follows a move is also made on
    /// opening.
    /// </summary>
    protected override void OnShowFinish() => AfterMove();

    protected override void OnHide() => board.Clear();

    protected override void RebuildBoard() => board.Lay(State.Grid!, State.Multiplicator);

    protected override void Refresh()
    {
        plaque.Score.CountTo(State.Score);
        gains.Float(coins.CountTo(Player.Count(Event.resource_id)), new Vector2(110, -20), Texts.FloatingGain);
        multiplicator8.Show(State.Multiplicator == Match3.MultX8, Match3.IsUnlocked(Player.Profile, Match3.MultX8, Player.Constants));
        // Shown as locked whatever the profile says, in line with SetMultiplicator, which refuses
        // to turn it on.
        multiplicator16.Show(State.Multiplicator == Match3.MultX16, isUnlocked: false);
        ShowTask();
    }

    protected override void AfterMove()
    {
        if (IsAtRest && IsStuck) OfferNewGame();
    }

    void StartGame()
    {
        Player.Execute(new Match3StartGameCommand { ActivityGuid = Data.ServerData.Guid });
        Player.Execute(new SetTaskMatch3Command());
    }

    void OfferNewGame() => OfferNewGame("#match3_no_moves_title", "#match3_no_moves_description", StartGame);

    void ShowTask()
    {
        // Without a row the panel keeps what it showed before.
        if (Match3CommandProcessor.FindTaskRow(Player.Profile, Player.Rules) is not { } row) return;
        tasksMatch3Panel.Init(row, State.FindTask()!, State.Multiplicator, Ui.IconOf(Event.resource_id));
    }

    /// <summary>
    /// The result tells the board whether the move was taken. PlayMove sets IsBusy at once, so true
    /// leaves the ball to AnimateSwap, while a refusal or a target outside the board gives false
    /// and sends it back. A move needs at least as much stamina as the multiplicator.
    /// </summary>
    bool OnBallMoveRequested(BallPlace from, BallPlace to)
    {
        if (IsStuck) OfferNewGame();
        else if (Player.Count(Event.stamina_id) < State.Multiplicator) OpenShowEnoughStamina();
        else if (Match3.IsInside(to)) PlayMove(showing => MakeMove(from, to, showing));
        return IsBusy;
    }

    async Task MakeMove(BallPlace from, BallPlace to, Lifetime showing)
    {
        // Read before the command, which may put another task in place of this one; the comparison
        // at the end needs the old object.
        var (row, task) = (Match3CommandProcessor.FindTaskRow(Player.Profile, Player.Rules), State.FindTask());
        var steps = new List<Match3Step>();
        // Run on the copy only to collect the steps, and before the command, after which the
        // starting position would be gone.
        Match3.MakeMove(from, to, GameEventsServerData.CopyForPreview(Player.Profile), Player.Constants, steps.Add);
        var counts = Player.Execute(new Match3MakeMoveCommand { X1 = from.X, Y1 = from.Y, X2 = to.X, Y2 = to.Y });

        await board.AnimateSwap(from, to, showing);
        // The command turned the move down, so swapping the same two cells again puts both balls
        // back.
        if (!counts)
        {
            this.PlaySound(Sounds.Error);
            await board.AnimateSwap(from, to, showing);
            return;
        }
        // Uses the old task even if the command has replaced it, so the panel finishes the order
        // it shows before the next slides in.
        tasksMatch3Panel.ShowStep(task!.Step);
        await board.Replay(steps, showing);
        if (task != State.FindTask()) await tasksMatch3Panel.Replace(row!.IsComplete(task), ShowTask, showing);
    }

    /// <summary>The one that is on goes off. The balls wear the ring of their multiplicator, and each has its own order.</summary>
    void SetMultiplicator(ulong multiplicator)
    {
        if (!TakesMoves) return;
        // Done before the checks, so that pressing the active button asks for MultX1 and does not
        // meet the refusal of MultX16.
        if (multiplicator == State.Multiplicator) multiplicator = Match3.MultX1;
        if (multiplicator == Match3.MultX16)
        {
            Ui.Refuse("#match3_x16_closed");
        }
        else if (!Match3.IsUnlocked(Player.Profile, multiplicator, Player.Constants))
        {
            AskForScore(Match3.GetUnlockScore(multiplicator, Player.Constants));
        }
        else
        {
            Player.Execute(new Match3SetMultiplicatorCommand { Multiplicator = multiplicator });
            // Must come before Refresh, whose ShowTask reads the order of the new multiplicator.
            Player.Execute(new SetTaskMatch3Command());
            RebuildBoard();
            Refresh();
        }
    }
}
