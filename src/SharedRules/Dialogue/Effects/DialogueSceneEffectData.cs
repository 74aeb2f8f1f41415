/*
 * Base of the effects, and the table that leads from an effect's type to its class. The JSON
 * converter asks the table which class to fill, and the serializer then sets the fields of the new
 * object. Several types can share a class, so Type, not the class, tells what an effect does.
 */
using System.Text.Json.Serialization;
using static Velmorin.SharedRules.DialogueSceneEffectType;

namespace Velmorin.SharedRules;

/// <summary>What all effects of a step have. Each kind adds its own fields, which are also the members of its JSON.</summary>
public abstract class DialogueSceneEffectData(DialogueSceneEffectType type, bool blocksDialogue = false)
{
    /// <summary>
    /// The order puts Type ahead of the other members in written JSON, as their default order is 0.
    /// </summary>
    [JsonPropertyOrder(-1)] public DialogueSceneEffectType Type = type;

    /// <summary>The step doesn't end before this effect has.</summary>
    public bool BlocksDialogue = blocksDialogue;

    /// <summary>A label for whoever lists effects.</summary>
    [JsonIgnore] public string name => Type.ToString();

    /// <summary>
    /// "StopMusic" gives DSEAudioPlayerData, whose constructor sets PlaySound; the Type read from
    /// the JSON then replaces that. A type without an arm throws, so a new one has to be added here
    /// before a sheet can use it.
    /// </summary>
    public static Type GetEffectDataType(DialogueSceneEffectType effectType) => effectType switch
    {
        SetBackground or ClearBackground => typeof(DSEBackgroundLoaderData),
        Fade => typeof(DSEFadeData),
        PlayMusic or StopMusic or PlaySound or PlayLoopedSound or StopLoopedSound => typeof(DSEAudioPlayerData),
        DelayContinue => typeof(DSEDelayContinueData),
        CharacterUpdate or CharacterExit => typeof(DSECharacterDirectorData),
        TextBubble => typeof(DSETextBubbleData),
        ToggleHideUiButton or ToggleSceneMask or ToggleSkipButton or ToggleTapToContinue or ToggleBackButton or ToggleBackgroundBlur =>
            typeof(DSEUiToggleData),
        PointCamera => typeof(DSEPointCameraData),
        CameraShake or CameraShakePersistent => typeof(DSECameraShakeData),
        ShowTextPopup or HideTextPopup => typeof(DSETextPopupData),
        Choice => typeof(DSEChoiceData),
        GoTo => typeof(DSEGoToData),
        FinishDialogue => typeof(DSEFinishDialogueData),
        EyeBlink => typeof(DSEEyeBlinkData),
        ChangeName => typeof(DSEChangeNameData),
        DynamicBlur => typeof(DSEDynamicBlurData),
        FullscreenImage => typeof(DSEFullscreenImageData),
        VisualChoice => typeof(DSEVisualChoicesData),
        QteCircle => typeof(DSEQteCircleData),
        AddNextDialogue => typeof(DSEAddNextDialogueData),
        _ => throw new ArgumentOutOfRangeException(nameof(effectType), effectType, null),
    };
}
