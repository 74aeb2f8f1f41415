namespace Velmorin.SharedRules;

/// <summary>Answers that the player chooses from.</summary>
public sealed class DSEChoiceData() : DialogueSceneEffectData(DialogueSceneEffectType.Choice, blocksDialogue: true)
{
    /// <summary>The stage has room for so many answers, or captions of a visual choice.</summary>
    public const int MostChoices = 4;

    public List<DSEChoice> Choices = [];

    /// <summary>Dims everybody meanwhile, unless it is false.</summary>
    public bool? DeselectOthers;
}

/// <summary>What follows from an option, be it an answer or a person.</summary>
public abstract class DSEChoiceOutcome
{
    /// <summary>The step that follows, counted from 1; without one the next in order.</summary>
    public int? GoToStep;
    public List<DSEChoiceVariable>? SetVariables;
}

public sealed class DSEChoice : DSEChoiceOutcome
{
    public string? MessageKey;
}

public sealed record DSEChoiceVariable(string Name = "", string? Value = null);
