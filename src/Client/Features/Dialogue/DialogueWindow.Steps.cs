namespace Velmorin.Client.Features;

partial class DialogueWindow
{
    /// <summary>A step begins, or waits for its blocking effects: taps are ignored.</summary>
    bool dialogueBlockByEffects;

    /// <summary>A dialogue can be skipped once its first step has run for a frame.</summary>
    bool skipBlock = true;

    /// <summary>Position of the step that plays next. While a step's effects are being started it is still that step's own.</summary>
    public int CurrentStepIndex { get; set; }

    /// <summary>True when a tap would be heard.</summary>
    public bool WaitsForTap => !dialogueBlockByEffects && !scene.IsOver;

    /// <summary>For an effect that has waited, such as a choice.</summary>
    /// <param name="id">The step's position, counted from 1.</param>
    public void SetNextPlayedStepId(int id)
    {
        if (IsStep(id)) CurrentStepIndex = id - 1;
    }

    /// <summary>False, and logged, for a number before the first step. One beyond the last ends the dialogue.</summary>
    public bool IsStep(int id)
    {
        if (id < 1) LogUtil.LogError(this, $"DialogueId {CurrentDialogueId}: there is no step {id} to jump to");
        return id >= 1;
    }

    public void GoToEnd() => CurrentStepIndex = DialogueData?.StepCount ?? 0;

    /// <summary>The first tap completes the line, the next one goes on. Beside answers it only completes their question.</summary>
    public void OnNextClick()
    {
        if (UIInteractive && SceneEffects.CharacterDirector.IsAsking) SceneEffects.CharacterDirector.FinishLine();
        if (!WaitsForTap || !UIInteractive) return;
        if (SceneEffects.CharacterDirector.IsTyping) SceneEffects.ForceFinishCurrentStep();
        else PlayNextStep();
    }

    /// <summary>Ends this dialogue only; the next of the sequence begins as usual.</summary>
    public void OnSkip()
    {
        if (skipBlock || scene.IsOver || !SceneEffects.UiToggle.SkipAllowed) return;
        // First of all, or the step whose effects are finished here would go on to the next.
        scene.End();
        SceneEffects.ForceFinishCurrentStep();
        FinishCurrentDialogue();
    }

    void PlayNextStep()
    {
        SceneEffects.ForceCancelCurrentStep();
        PlayStepOrFinish();
    }

    void PlayStepOrFinish()
    {
        if (CurrentStepIndex >= 0 && CurrentStepIndex < DialogueData?.StepCount) scene.Start(PlayCurrentStep);
        else FinishCurrentDialogue();
    }

    /// <summary>All effects start in one frame, in their order; the step waits only for those that block.</summary>
    async Task PlayCurrentStep(CancellationToken token)
    {
        dialogueBlockByEffects = true;
        NextButton.Active = false;
        var steps = DialogueData!.DialogSteps;
        var step = new DialogueSceneStepData(steps[CurrentStepIndex].SceneStepData);
        var skip = SkipEffectDataFactory.CreateSkipData(steps, CurrentStepIndex, Data.SkipDialogueData ?? SkipDialogueData.Empty);
        stepInfo.SetCurrentStepIndex(CurrentStepIndex);

        List<Task> blocking = [];
        foreach (var effect in step.Effects)
        {
            var playing = PlayEffect(effect, skip);
            if (effect.BlocksDialogue) blocking.Add(playing);
        }
        NextButton.Active = SceneEffects.CharacterDirector.IsAsking;
        CurrentStepIndex++;

        await Game.Frame.Next(token);
        skipBlock = false;
        await Task.WhenAll(blocking);
        if (token.IsCancellationRequested) return;
        dialogueBlockByEffects = false;
        NextButton.Active = true;
        if (step.AutoContinue || skip.NeedFastForward) PlayNextStep();
    }

    /// <summary>An effect that fails or is cancelled counts as done: the scene goes on.</summary>
    async Task PlayEffect(DialogueSceneEffectData effect, SkipEffectData skip)
    {
        try
        {
            await SceneEffects.PlayEffect(effect, skip);
        }
        catch (Exception error)
        {
            if (error is not OperationCanceledException) LogUtil.LogError(this, $"DialogueId {CurrentDialogueId}, {effect.name}: {error}");
        }
    }
}
