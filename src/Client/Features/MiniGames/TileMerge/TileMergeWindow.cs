namespace Velmorin.Client.Features;

/// <summary>Treasures from the tide: a stroke anywhere, or an arrow key, slides all finds.</summary>
public sealed partial class TileMergeWindow(GameUi ui, SoundManager sound, GameEventOffers offers) : MiniGameWindow(ui, sound, offers)
{
    const float MostLean = 46;
    const double SortSeconds = 0.4;

    static readonly (Key Arrow, Key Letter, TileMergeMoveDirection Direction)[] keys =
    [
        (Key.Up, Key.W, TileMergeMoveDirection.Up),
        (Key.Down, Key.S, TileMergeMoveDirection.Down),
        (Key.Left, Key.A, TileMergeMoveDirection.Left),
        (Key.Right, Key.D, TileMergeMoveDirection.Right),
    ];

    /// <summary>The move that the hand is about to make.</summary>
    (TileMergeMoveDirection Direction, List<TileMergeStep> Steps)? pulled;

    protected override bool BoardIsTrue => board.Shows(State.Grid!);

    TileMergeServerData State => Player.Profile.GameEventsData.TileMerge;

    public override void Update()
    {
        base.Update();
        foreach (var (arrow, letter, direction) in keys)
        {
            if (!Game.Input.WentDown(arrow) && !Game.Input.WentDown(letter)) continue;
            TryMove(direction);
            return;
        }
    }

    protected override void OnCreated()
    {
        swipeArea.Pulled += Lean;
        swipeArea.Released += LetGo;
        bundlesButton.SetOnClickAction(SeekOffers);
        handbookButton.SetOnClickAction(() => Windows.Show<TileMergeHandbookWindow>());
        tutorialButton.SetOnClickAction(() => Windows.Show<TileMergeTutorialWindow, GameEventWindow.ShowData>(Data));
        x4Button.SetOnClickAction(() => SwitchMultiplicator(TileMerge.x4Mult));
        x8Button.SetOnClickAction(() => SwitchMultiplicator(TileMerge.x8Mult));
        rearrangeButton.SetOnClickAction(() => UseBooster(rearrangeButton, new TileMergeRearrangeCommand(), TileMerge.Rearrange));
        clearButton.SetOnClickAction(() => UseBooster(clearButton, new TileMergeClearCommand(),
            (copy, listener) => TileMerge.Clear(copy, Player.Constants, listener: listener)));
    }

    protected override void PrepareForShow()
    {
        base.PrepareForShow();
        if (State.Grid is null || State.ActivityGuid != Data.ServerData.Guid) StartGame();
        bg.Address = Event.bg_name;
        plaque.Score.Set(State.Score);
        coins.Init(Ui, Event.resource_id);
        stamina.Follow(Ui, Event.stamina_id, Showing);
        RebuildBoard();
    }

    protected override void OnHide() => board.Clear();

    protected override void RebuildBoard()
    {
        pulled = null;
        board.Lay(State.Grid!);
    }

    protected override void Refresh()
    {
        gains.Float(plaque.Score.CountTo(State.Score), new Vector2(150, 70), Texts.FloatingGain);
        gains.Float(coins.CountTo(Player.Count(Event.resource_id)), new Vector2(110, -200), Texts.FloatingGain);
        plaque.HighScore = Localization.GetTranslation("#high_score_colon", State.MaxScore);
        x4Button.Show(State.Multiplicator == TileMerge.x4Mult, IsUnlocked(TileMerge.x4Mult));
        x8Button.Show(State.Multiplicator == TileMerge.x8Mult, IsUnlocked(TileMerge.x8Mult));
        rearrangeButton.ShowCount(evenNone: false);
        clearButton.ShowCount(evenNone: false);
        rearrangeButton.Alpha = clearButton.Alpha = State.IsGameOver ? 0.4f : 1;
    }

    protected override void AfterMove()
    {
        if (State.IsGameOver) Showing.Start(TellGameOver);
    }

    void SeekOffers()
    {
        if (!ShowEnoughStamina()) Ui.Refuse("#label_sold_out");
    }

    void StartGame() => Player.Execute(new TileMergeStartCommand { ActivityGuid = Data.ServerData.Guid });

    void OfferNewGame() => OfferNewGame("#game_tile_merge_game_over_title", "#game_tile_merge_game_over_description", StartGame);

    /// <summary>After a last look at the full tray.</summary>
    async Task TellGameOver()
    {
        await Showing.Delay(0.8);
        if (TakesMoves && State.IsGameOver) OfferNewGame();
    }

    void Lean(TileMergeMoveDirection direction, float distance)
    {
        if (!TakesMoves) return;
        if (pulled?.Direction != direction) pulled = (direction, PreviewMove(direction));
        board.Lean(pulled.Value.Steps, MostLean * MathF.Tanh(distance / (2 * MostLean)));
    }

    void LetGo(TileMergeMoveDirection? direction)
    {
        if (pulled is not null) board.Lean([], 0);
        pulled = null;
        if (direction is { } chosen) TryMove(chosen);
    }

    void TryMove(TileMergeMoveDirection direction)
    {
        if (!TakesMoves) return;
        if (State.IsGameOver) OfferNewGame();
        else if (Player.Count(Event.stamina_id) < State.Multiplicator) PlayMove(LackStamina);
        else PlayMove(showing => Slide(direction, showing));
    }

    async Task LackStamina(Lifetime showing)
    {
        AskToWaitFor(Event.stamina_id);
        await showing.Delay(1);
        if (IsAtRest) ShowEnoughStamina();
    }

    async Task Slide(TileMergeMoveDirection direction, Lifetime showing)
    {
        var command = new TileMergeMakeMoveCommand { Direction = direction };
        var moved = await Play(PreviewMove(direction), command, "tile_slide", TileMergeBoard.SlideSeconds, showing);
        if (!moved) Ui.Refuse("#game_event_try_another_move_fly_text");
    }

    /// <summary>On a finished board it would be spent for nothing.</summary>
    void UseBooster(HelperButton booster, CommandDataBase command, Action<VelmorinGameProfile, Action<TileMergeStep>> rule)
    {
        if (!TakesMoves) return;
        if (State.IsGameOver) OfferNewGame();
        else if (!booster.IsOwned) OfferMoreOf(booster.ResourceId);
        else PlayMove(showing => Play(Preview(rule), command, "shell", booster == rearrangeButton ? SortSeconds : 0, showing));
    }

    async Task<bool> Play(List<TileMergeStep> steps, CommandDataBase command, string sound, double slideSeconds, Lifetime showing)
    {
        if (!Player.Execute(command)) return false;
        pulled = null;
        board.Lean([], 0);
        this.PlaySound(sound);
        await board.Replay(steps, slideSeconds, showing);
        return true;
    }

    List<TileMergeStep> PreviewMove(TileMergeMoveDirection direction) =>
        Preview((copy, listener) => TileMerge.Move(copy, Player.Constants, direction, listener: listener));

    List<TileMergeStep> Preview(Action<VelmorinGameProfile, Action<TileMergeStep>> rule)
    {
        var steps = new List<TileMergeStep>();
        rule(GameEventsServerData.CopyForPreview(Player.Profile), steps.Add);
        return steps;
    }

    bool IsUnlocked(ulong multiplicator) => TileMerge.IsUnlocked(Player.Profile, multiplicator, Player.Constants);

    /// <summary>The one that is on goes off.</summary>
    void SwitchMultiplicator(ulong multiplicator)
    {
        if (multiplicator == State.Multiplicator) multiplicator = TileMerge.x1Mult;
        if (IsUnlocked(multiplicator)) Player.Execute(new TileMergeSetMultiplicatorCommand { Multiplicator = multiplicator });
        else AskForScore(TileMerge.GetUnlockScore(multiplicator, Player.Constants));
        Refresh();
    }
}
