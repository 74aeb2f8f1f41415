namespace Velmorin.Client.Features;

/// <summary>
/// Plays dialogues one after the other; <see cref="DialogueModule"/> opens it. This file holds a sequence from its show to its
/// close, <c>DialogueWindow.Steps</c> the steps of one dialogue, <c>DialogueWindow.Texts</c> its variables.
/// </summary>
public sealed partial class DialogueWindow(DialogueWindow.Dependencies dependencies, DialogueStepInfoProvider stepInfo)
    : UIWindowBase<DialogueWindow.ShowData>
{
    public const string NextInputAction = "UI/Next";
    public const string SkipInputAction = "UI/Skip";

    public sealed record ShowData(
        List<DialogueConfigData> DialogueList,
        SkipDialogueData? SkipDialogueData = null,
        IReadOnlyDictionary<string, string>? Variables = null,
        bool ShowBackButton = false) : IShows<DialogueWindow>;

    /// <summary>The services that every effect is handed.</summary>
    public sealed record Dependencies(
        Player Player,
        GameProfileProvider ProfileProvider,
        DSECharacterDirectorSettings Settings,
        WindowManager WindowManager,
        LocalizationManager Localization,
        SoundManager SoundManager,
        Pools Pools,
        PlayerPrefsWrapper Prefs,
        KeptScenes KeptScenes,
        IHttp Http);

    /// <summary>One dialogue: all that its effects wait for ends with it.</summary>
    Lifetime scene = Lifetime.Over;
    Signal? sequenceFinished;
    int dialogueIndex;
    int showGeneration;
    bool isClosing;
    bool hideStarted;

    public DialogueSceneEffects SceneEffects { get; private set; } = null!;

    public DialogueConfigData? DialogueData => Data?.DialogueList.ElementAtOrDefault(dialogueIndex);

    public string CurrentDialogueId => DialogueData?.Id ?? "";

    /// <summary>Not before the first picture: until then it may still load.</summary>
    public override bool HasArrived => IsAtRest && stepInfo.IsDialogActive;

    public override bool IsGreatMoment => true;

    public bool ShowBackButton => Data.ShowBackButton;

    /// <summary>False while the player has hidden words and controls to look at the scene.</summary>
    public bool UIInteractive => HideableUIGroup.Interactable;

    /// <summary>The back key ends here: it must neither close a dialogue nor reach what lies behind.</summary>
    public override bool ListenCloseButtonAnyway => true;

    public override void OnClosePress() { }

    public Task WaitUntilSequenceFinished() => sequenceFinished?.Wait() ?? Task.CompletedTask;

    /// <summary>Ends the running sequence. One that has only just ended leaves the window up for the next.</summary>
    public Task PrepareForNextSequence() => !isClosing || hideStarted ? CloseDialogue() : Task.CompletedTask;

    /// <summary>Lets these follow right after the current dialogue.</summary>
    public void AddNextDialogue(IEnumerable<string> ids) =>
        Data.DialogueList.InsertRange(dialogueIndex + 1, dependencies.Player.Table<DialogueDataProvider>().FindAll(ids, this));

    public void ToggleUI(bool isOn, bool instant) => HideableUIStateChanger.Go(UIStateChanger.StateFor(isOn), instant);

    protected override void OnCreated()
    {
        SceneEffects = new([.. Tree().OfType<DSEBaseEffect>()]);
        NextButton.SetOnClickAction(OnNextClick);
        SkipButton.SetOnClickAction(OnSkip);
        BackButton.SetOnClickAction(OnSkip);
        HideUIButton.SetOnClickAction(() => ToggleUI(false, instant: false));
        ShowUIButton.SetOnClickAction(() => ToggleUI(true, instant: false));
        Game.Input.Bind(NextInputAction, Key.Space, Key.Enter);
        Game.Input.Bind(SkipInputAction, Key.S);
    }

    protected override void OnEnabled()
    {
        Listen(NextInputAction, () =>
        {
            if (UIInteractive) qteCircle.Indicator.OnClick();
            OnNextClick();
        });
        Listen(SkipInputAction, OnSkip);
    }

    /// <summary>A key means the window on top.</summary>
    void Listen(string name, Action action)
    {
        var input = Game.Input.Action(name);
        input.Performed += Performed;
        WhileActive.OnEnd(() => input.Performed -= Performed);

        void Performed(float value, string control)
        {
            if (Windows.LastOpenedWindow == this && Game.Input.KeyIsFor(this)) action();
        }
    }

    protected override void PrepareForShow()
    {
        // Whoever still waits for the sequence before this one goes on, but not in the middle of this show.
        if (sequenceFinished is { IsSet: false } replaced) Game.MainQueue.Post(() => replaced.Set());
        sequenceFinished = new();
        var hadNoScene = !Active || hideStarted;
        (hideStarted, isClosing, dialogueIndex) = (false, false, 0);
        showGeneration++;
        InitDialogue();
        if (hadNoScene) SceneEffects.AudioPlayer.InitialMusicName = dependencies.SoundManager.CurrentMusicName;
        ToggleUI(true, instant: true);
        NextButton.Active = true;
        scene.Start(StartDialogue);
    }

    void InitDialogue()
    {
        scene.End();
        scene = Life.Nested();
        CurrentDialogueVariables.Clear();
        CurrentStepIndex = 0;
        SceneEffects.Init(this, dependencies, scene);
        PreloadStateChanger.Go(UIStateChanger.OffState, instant: true);
        skipBlock = true;
    }

    async Task StartDialogue(CancellationToken token)
    {
        dialogueBlockByEffects = true;
        foreach (var (key, value) in Data.Variables ?? Enumerable.Empty<KeyValuePair<string, string>>()) SetVariable(key, value);
        await PreloadDialogueWithDelay(token);
        if (token.IsCancellationRequested) return;
        stepInfo.SetDialogStarted(CurrentStepIndex);
        TellTutorial("DialogueStarted_" + CurrentDialogueId);
        if (!token.IsCancellationRequested) PlayStepOrFinish();
    }

    /// <summary>A short wait shows nothing, a longer one the wheel; after the longest the dialogue begins without what is missing.</summary>
    async Task PreloadDialogueWithDelay(CancellationToken token)
    {
        var constants = dependencies.Player.Constants;
        var preload = PreloadDialogue(token);
        if (await Game.Frame.Within(constants.dialogue_preload_delay_seconds, preload) || token.IsCancellationRequested) return;
        PreloadStateChanger.Go(UIStateChanger.OnState);
        await Game.Frame.Within(constants.dialogue_preload_max_wait, preload);
        if (!token.IsCancellationRequested) PreloadStateChanger.Go(UIStateChanger.OffState);
    }

    async Task PreloadDialogue(CancellationToken token)
    {
        try
        {
            await SceneEffects.Preload(DialogueData?.DialogSteps ?? [], token);
        }
        catch (Exception error)
        {
            if (error is not OperationCanceledException) LogUtil.LogError(this, error);
        }
    }

    void FinishCurrentDialogue()
    {
        scene.End();
        dependencies.KeptScenes.Forget(CurrentDialogueId);
        TellTutorial("DialogueFinished_" + CurrentDialogueId);
        // A tutorial that heard it may have asked for a sequence of its own.
        if (isClosing) return;
        if (dialogueIndex >= Data.DialogueList.Count - 1)
        {
            Life.Start(CloseDialogue);
            return;
        }
        dialogueIndex++;
        InitDialogue();
        scene.Start(StartDialogue);
    }

    /// <summary>The caller goes on a frame before the window hides: a sequence that it starts at once finds the window still up.</summary>
    public async Task CloseDialogue()
    {
        var generation = showGeneration;
        if (!isClosing)
        {
            isClosing = true;
            scene.End();
            stepInfo.SetDialogFinished();
            sequenceFinished?.Set();
            await Game.Frame.Next();
            if (IsDestroyed || generation != showGeneration) return;
            hideStarted = true;
            SceneEffects.AudioPlayer.Leave();
            HideWindow();
        }
        if (!HasSettled()) await Game.Frame.Until(HasSettled);

        bool HasSettled() => IsDestroyed || !Active || generation != showGeneration;
    }

    /// <summary>The stage stays as it is while the window fades, and is cleared here. That holds too when somebody else hides it.</summary>
    protected override void OnHide()
    {
        TearDown();
        SceneEffects.ResetEffects();
        if (sequenceFinished is not { IsSet: false } finished) return;
        Life.Start(async () =>
        {
            await Game.Frame.Next();
            finished.Set();
        });
    }

    protected override void OnDestroyed()
    {
        if (showGeneration == 0) return;
        TearDown();
        sequenceFinished?.Set();
    }

    void TearDown()
    {
        scene.End();
        stepInfo.SetDialogFinished();
        SceneEffects.AudioPlayer.Leave();
        (CurrentStepIndex, dialogueIndex, skipBlock) = (0, 0, true);
        CurrentDialogueVariables.Clear();
    }
}
