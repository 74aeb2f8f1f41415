namespace Velmorin.SharedRules;

/// <summary>Holds its step for a time, if it blocks.</summary>
public sealed class DSEDelayContinueData() : DialogueSceneEffectData(DialogueSceneEffectType.DelayContinue)
{
    public float Time;
}

/// <summary>Names the step that follows this one.</summary>
public sealed class DSEGoToData() : DialogueSceneEffectData(DialogueSceneEffectType.GoTo, blocksDialogue: true)
{
    /// <summary>The position, counted from 1.</summary>
    public int StepId;
}

/// <summary>Makes this step the last one.</summary>
public sealed class DSEFinishDialogueData() : DialogueSceneEffectData(DialogueSceneEffectType.FinishDialogue);

/// <summary>Lets other dialogues follow right after this one.</summary>
public sealed class DSEAddNextDialogueData() : DialogueSceneEffectData(DialogueSceneEffectType.AddNextDialogue, blocksDialogue: true)
{
    public List<string> DialogueList = [];
}
