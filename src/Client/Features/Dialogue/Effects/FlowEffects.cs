namespace Velmorin.Client.Features;

/// <summary>Holds its step for a time; in a step that goes on by itself, a pause.</summary>
public sealed class DSEDelayContinue : DSEBaseEffect
{
    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.DelayContinue];

    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip) =>
        Game.Frame.Delay(skip.Seconds(((DSEDelayContinueData)data).Time), SceneEndCt);
}

/// <summary>Says which step follows this one, or that none does.</summary>
public sealed class DSEGoTo : DSEBaseEffect
{
    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.GoTo, DialogueSceneEffectType.FinishDialogue];

    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip)
    {
        // Steps count from 1, and the window counts on once more when it has started this step's effects.
        if (data is not DSEGoToData jump) Controller.GoToEnd();
        else if (Controller.IsStep(jump.StepId)) Controller.CurrentStepIndex = jump.StepId - 2;
        return Task.CompletedTask;
    }
}

public sealed class DSEAddNextDialogue : DSEBaseEffect
{
    public override IReadOnlyList<DialogueSceneEffectType> EffectTypes => [DialogueSceneEffectType.AddNextDialogue];

    public override Task Play(DialogueSceneEffectData data, SkipEffectData skip)
    {
        Controller.AddNextDialogue(((DSEAddNextDialogueData)data).DialogueList);
        return Task.CompletedTask;
    }
}
