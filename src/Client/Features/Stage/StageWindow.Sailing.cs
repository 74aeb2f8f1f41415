namespace Velmorin.Client.Features;

partial class StageWindow
{
    const double AutoInterval = 0.3;

    /// <summary>Between the floating texts of one move's experience and its event, which would otherwise fall together.</summary>
    const double EventTextDelay = 0.1;

    Lifetime autoLoop = Lifetime.Over;

    /// <summary>Read once, at the first focus.</summary>
    bool? isAuto;

    /// <summary>A scene and what follows it. The button waits meanwhile: a quick second tap would begin another.</summary>
    Task story = Task.CompletedTask;

    public bool IsSailingByItself => !autoLoop.IsOver;

    string GetAutoPrefsKey() => account.UserId + "AutoModeStageWindow";

    void OnGoClick()
    {
        if (IsSailingByItself) autoLoop.End();
        else if (!story.IsCompleted) return;
        else if (isAuto == true) Showing.Start(GoToNextStageAuto);
        else
        {
            GoToNextStage();
            OfferNextMove();
        }
    }

    /// <summary>It has a price of its own, and nobody means it with a double click. While the ship sails by itself, the button stops it at once.</summary>
    void OfferNextMove() => goButton.Subject = (Stage.stage_num, Stage.MovesMade);

    async Task GoToNextStageAuto()
    {
        // The first attempt counts as the player's own: at the stage's end it begins the negotiation.
        if (!GoToNextStage()) return;
        var loop = autoLoop = Showing.Nested();
        goButton.WithSign("pause-fill");
        loop.OnEnd(() =>
        {
            goButton.WithSign("");
            OfferNextMove();
        });
        try
        {
            do await loop.Delay(AutoInterval);
            while (GoToNextStage());
        }
        finally
        {
            loop.End();
        }
    }

    /// <summary>One move, or the step into the negotiation. True when the auto mode may go on.</summary>
    bool GoToNextStage()
    {
        var goesOn = Stage.IsAtNegotiation ? MeetBoss() : Move();
        mainChangeController.CheckUnlocks();
        return goesOn;
    }

    bool MeetBoss()
    {
        if (!fullAuto.IsActive)
        {
            if (IsSailingByItself) InitUI(moving: true);
            else Tell(ScenesHere(StageUtils.BeforeNegotiateDialogs), () => Windows.Show<StageNegotiateWindow>());
            return false;
        }

        if (fullAuto.AutoNegotiate())
        {
            this.PlaySound("victory");
            InitUI(moving: false);
            return true;
        }

        fullAuto.IsActive = false;
        StageNegotiateWindow.ShowDefeat(ui);
        return false;
    }

    bool Move()
    {
        var move = StageCommandProcessor.GetNextMove(Player.Profile, Player.Rules);
        if (!ui.Affords(ResourcesUtils.Gold, move.Price)) return false;

        var isEventStep = Player.Constants.stage_random_event_steps.Contains((int)Stage.MovesMade + 1);
        var settlesEvent = isAuto == true && isEventStep && prefs.HasKey(StageFullAutoWindow.isAutoHandeEventsPrefsKey);
        if (isAuto == true && isEventStep && !settlesEvent && Stage.unhandledRandomEvents.Count >= Player.Constants.stage_max_unhandled_events)
        {
            ui.Inform("#stage_events_max_has_been_reached");
            return false;
        }

        if (!Player.Execute(new GoToNextStageCommand())) return false;
        this.PlaySound(IsSailingByItself ? "wheel_tick" : "ship_sail");
        ShowGains(move);

        var met = isEventStep ? move.Event : null;
        if (met is not null && settlesEvent && fullAuto.HandleRandomEvent(met))
        {
            Showing.Start(token => flyText.ShowGain(ui, met.WinReward, EventTextDelay, token, gains, new(0, 150)));
        }

        InitUI(moving: true);
        if (isAuto == true || fullAuto.IsActive) return true;

        // The event waits for the end of the section's scene, so that neither covers the other.
        var scenes = Stage.step == 1 ? ScenesHere(StageUtils.MoveDialogs) : [];
        keptScenes.Keep(scenes.Select(scene => scene.Id));
        Tell(scenes, () => met is null ? Task.CompletedTask : StageHandleEventsWindow.HandleEventToShow(ui, met));
        return true;
    }

    List<DialogueConfigData> ScenesHere(string pattern) =>
        StageUtils.GetDialogsForStep(Player.Table<DialogueDataProvider>(), pattern, Stage.stage_num, Stage.inner_id);

    void Tell(List<DialogueConfigData> scenes, Func<Task> then)
    {
        Showing.Start(token => story = Play(token));

        async Task Play(CancellationToken token)
        {
            if (scenes.Count > 0) await dialogues.ShowDialogueSequence(scenes);
            if (!token.IsCancellationRequested) await then();
        }
    }

    void ShowAutoMode() => autoModeCheckBox.Init(isAuto == true, fullAuto.IsSimpleAutoAllowed, "#label_auto",
        onClick: _ => SwitchAutoMode(), onLocked: _ => SwitchAutoMode());

    void SwitchAutoMode()
    {
        if (fullAuto.CheckSimpleAutoAllowed(ui))
        {
            autoLoop.End();
            isAuto = isAuto != true;
            prefs.SetFlag(GetAutoPrefsKey(), isAuto.Value);
        }
        if (autoModeCheckBox.State != isAuto) ShowAutoMode();
    }

    /// <summary>A ship that is under way just sails on, with the new settings.</summary>
    void StartFullAuto()
    {
        if (isAuto != true) SwitchAutoMode();
        if (!IsSailingByItself) OnGoClick();
    }
}
