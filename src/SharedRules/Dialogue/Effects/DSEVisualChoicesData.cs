using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

/// <summary>People who stand side by side to be picked.</summary>
[method: JsonConstructor]
public sealed class DSEVisualChoicesData(float selectionMovementSeconds, float selectionDelaySeconds, float normalFade)
    : DialogueSceneEffectData(DialogueSceneEffectType.VisualChoice, blocksDialogue: true)
{
    /// <summary>The question.</summary>
    public string? LocalizationKey;

    /// <summary>From left to right.</summary>
    public List<DSEVisualChoiceData> Choices = [];

    /// <summary>The chosen one's way to the middle.</summary>
    public float SelectionMovementSeconds = selectionMovementSeconds;

    /// <summary>The pause before the chosen one leaves.</summary>
    public float SelectionDelaySeconds = selectionDelaySeconds;

    /// <summary>How much darker somebody is in each state, 0 to 1.</summary>
    public float NormalFade = normalFade, HighlightedFade, SelectedFade;

    /// <summary>A new record. In one that is read, what is missing is 0.</summary>
    public DSEVisualChoicesData() : this(0.75f, 0.75f, 0.15f) { }
}

/// <summary>One of them; the visual is described as in <see cref="DSECharacterDirectorData"/>.</summary>
[method: JsonConstructor]
public sealed class DSEVisualChoiceData(bool moveOnStart, bool moveToCenterIfSelected, bool exitIfSelected, bool exitIfNotSelected) : DSEChoiceOutcome
{
    /// <summary>Also the character's key on stage.</summary>
    public string Id = "";

    /// <summary>The caption, and the question before the pick counts.</summary>
    public string? ChoiceLocalizationKey, ConfirmLocalizationKey;
    public CharacterVisualType VisualType;
    public string? VisualName, CensoredVisualName, Expression;
    public bool? Scale4x3;
    public CharacterScaleTransitionData? Transition;
    public CharacterOffsetScaleSettings? OffsetScaleSettings;
    public CharacterImageSettings? ImageSettings;

    /// <summary>Goes into its column when the choice begins.</summary>
    public bool MoveOnStart = moveOnStart;
    public bool MoveToCenterIfSelected = moveToCenterIfSelected;
    public bool ExitIfSelected = exitIfSelected;
    public bool ExitIfNotSelected = exitIfNotSelected;

    /// <summary>A new record. In one that is read, what is missing is false.</summary>
    public DSEVisualChoiceData() : this(true, true, true, true) { }
}
