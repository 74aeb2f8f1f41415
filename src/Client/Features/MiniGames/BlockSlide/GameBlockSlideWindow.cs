namespace Velmorin.Client.Features;

/// <summary>Sliding planks: push one along its row and fill rows before the deck is full. A game costs one stamina.</summary>
public sealed partial class GameBlockSlideWindow(GameUi ui, SoundManager sound, GameEventOffers offers, ActivitiesQuestsModule quests)
    : MiniGameWindow(ui, sound, offers)
{
    const double ComboSeconds = 1.5;

    public static readonly string[] QuestTypes = ["has_block_slide_local_score_total", "has_block_slide_max_score_total"];

    Lifetime comboShown = Lifetime.Over;

    protected override bool BoardIsTrue => board.Shows(State.Grid!);

    GameBlockSlideServerData State => Player.Profile.GameEventsData.BlockSlide;

    bool IsOfThisRun => State.ActivityGuid == Data.ServerData.Guid;

    bool IsPlaying => IsOfThisRun && State.IsRunning();

    HelperButton[] Shells => [littleShellButton, largeShellButton, deluxeShellButton];

    public override GoToPath GetGoToPath() => new GoToPath().For(QuestTypes, point: _ => NextToPress(), prepare: _ => OpenForQuest());

    protected override void OnCreated()
    {
        board.TakesMoves = () => TakesMoves && IsPlaying;
        board.MoveCommitted += OnMove;
        board.Began += ShowStep;
        stamina.OnPlus = OpenShowEnoughStamina;
        startGameButton.SetOnClickAction(StartGame);
        tryAgainButton.SetOnClickAction(() => ShowPanel(startGameContainer));
        blockSlideTasksButton.ShowsDot(() => EventsTasksWindow.CheckBadge(Player, quests, EventsTasksWindow.BlockSlideActivity));
        blockSlideTasksButton.SetOnClickAction(() => Windows.Show(EventsTasksWindow.ShowData.BlockSlide));
        tutorialButton.SetOnClickAction(() => Windows.Show<GameBlockSlideTutorialWindow, GameEventWindow.ShowData>(Data));
        foreach (var shell in Shells) shell.SetOnClickAction(() => ToggleShell(shell));
    }

    protected override void PrepareForShow()
    {
        base.PrepareForShow();
        (bg.Address, gameName.Text) = (Event.bg_name + "_2", $"#game_event_name_{Event.Id}");
        plaque.Score.Set(IsOfThisRun ? State.Score : 0);
        stamina.Follow(Ui, Event.stamina_id, Showing, BlockSlideCommandProcessor.GameCost);
        ShowPanel(IsPlaying ? null : startGameContainer);
        predictedBlocks.Init([]);
        if (State.IsRunning()) RebuildBoard();
    }

    protected override void OnFocus()
    {
        ChooseShell(null);
        base.OnFocus();
    }

    protected override void OnHide() => board.Clear();

    protected override void RebuildBoard() => board.Lay(State.Grid!);

    protected override void Refresh()
    {
        plaque.Score.CountTo(IsOfThisRun ? State.Score : 0);
        plaque.HighScore = Localization.GetTranslation("#block_slide_total_colon", IsOfThisRun ? State.MaxScore : 0);
        foreach (var shell in Shells) shell.ShowCount(evenNone: true);
        if (State.IsRunning()) predictedBlocks.Init(State.GridPredicted!);
    }

    protected override void AfterMove()
    {
        RefreshDots();
        if (State.IsRunning()) return;
        ShowPanel(failGameContainer);
        finalScore.Set(0);
        finalScore.CountTo(State.Score);
        fullRibbon.Play(Tween.Between(160, 0, up => fullRibbon.Position = new(0, up), Motion.Progress.Seconds, Ease.OutBack));
        this.PlaySound("victory");
    }

    /// <summary>Asked before the window shows, so it goes by the profile.</summary>
    Node NextToPress()
    {
        if (failGameContainer.ActiveInTree) return tryAgainButton;
        return State.IsRunning() && State.ActivityGuid == Ui.FindRun(EventsTasksWindow.BlockSlideActivity)?.Data.Guid ? board : startGameButton;
    }

    void OpenForQuest()
    {
        if (Active || Player.Table<GameEventConfigProvider>().Find(GameEventConfigData.GameType.blockslide) is not { } row) return;
        if (Ui.FindRun(row.activity_name) is not { IsActive: true } run) Ui.Refuse("#info_window_event_finished");
        else Life.Start(() => Windows.Show<GameBlockSlideWindow, GameEventWindow.ShowData>(new(row, run.Data)));
    }

    void ShowPanel(Node? panel)
    {
        (startGameContainer.Active, failGameContainer.Active) = (panel == startGameContainer, panel == failGameContainer);
        comboShown.End();
        panel?.Play(Tween.Between(0, 1, alpha => panel.Alpha = alpha, Motion.Change.Seconds));
    }

    void StartGame()
    {
        if (!TakesMoves) return;
        if (Player.Count(Event.stamina_id) < BlockSlideCommandProcessor.GameCost)
        {
            OpenShowEnoughStamina();
            return;
        }
        if (!Player.Execute(new BlockSlideStartGameCommand { ActivityGuid = Data.ServerData.Guid })) return;
        ShowPanel(null);
        ChooseShell(null);
        RebuildBoard();
        Refresh();
    }

    void ToggleShell(HelperButton shell)
    {
        if (!TakesMoves || failGameContainer.Active) return;
        if (shell.IsChosen) ChooseShell(null);
        else if (shell.IsOwned) ChooseShell(shell);
        else OfferMoreOf(shell.ResourceId);
    }

    void ChooseShell(HelperButton? chosen)
    {
        foreach (var shell in Shells) shell.IsChosen = shell == chosen;
        shellHint.Active = chosen is not null && IsPlaying;
    }

    void OnMove(BlockViewElement plank, int delta)
    {
        var id = plank.Block.Id;
        if (!plank.IsGift && Array.Find(Shells, shell => shell.IsChosen) is { } chosen)
        {
            ChooseShell(null);
            UseShell(chosen, id);
        }
        else if (delta != 0)
        {
            PlayTurn(new BlockSlideMoveBlockCommand { BlockId = id, Direction = delta }, copy => GameBlockSlide.MoveBlock(copy, id, delta));
        }
    }

    void UseShell(HelperButton shell, int id)
    {
        var paidWith = shell.ResourceId;
        if (shell == littleShellButton)
        {
            PlayTurn(new BlockSlideUseLittleShellCommand { BLockId = id, ResourceId = paidWith }, copy => GameBlockSlide.UseLittleShell(copy, id));
        }
        else if (shell == largeShellButton)
        {
            PlayTurn(new BlockSlideUseLargeShellCommand { ResourceId = paidWith }, GameBlockSlide.UseLargeShell);
        }
        else
        {
            PlayTurn(new BlockSlideUseDeluxeShellCommand { BlockId = id, ResourceId = paidWith }, copy => GameBlockSlide.UseDeluxeShell(copy, id));
        }
    }

    void PlayTurn(CommandDataBase command, Func<VelmorinGameProfile, bool> rule) => PlayMove(async showing =>
    {
        var isSlide = command is BlockSlideMoveBlockCommand;
        comboShown.End();
        var tookEffect = await Ui.Draw(() => BlockSlideTurn.Preview(Player.Profile, Player.Rules, rule, isSlide), command, async steps =>
        {
            this.PlaySound(isSlide ? "block_slide" : "shell");
            await board.Replay(steps, showing);
            await Ui.ShowRewards(steps.OfType<BlockSlideStep.Cleared>().SelectMany(row => row.Gifts));
        });
        if (!tookEffect && command is BlockSlideUseLittleShellCommand) Ui.Refuse("#block_slide_too_short");
    });

    void ShowStep(BlockSlideStep step)
    {
        if (step is BlockSlideStep.Rose) predictedBlocks.Leave();
        if (step is not BlockSlideStep.Cleared row) return;
        plaque.Score.CountTo(plaque.Score.Value + row.Points);
        if (row.Combo > 1) OnCombo(row.Combo);
    }

    void OnCombo(int count)
    {
        comboShown.End();
        var shown = comboShown = Showing.Nested();
        (comboContainer.Active, comboText.Text) = (true, Localization.GetTranslation("#game_block_slide_combo_text", count));
        shown.OnEnd(() => comboContainer.Active = false);
        comboText.Play(Tween.Between(0.6f, 1, size => comboText.Scale = new(size), Motion.BestRewardCard.Seconds, Ease.OutBack));
        this.PlaySound("qte_perfect");
        shown.Start(async () =>
        {
            await shown.Delay(ComboSeconds);
            shown.End();
        });
    }
}
