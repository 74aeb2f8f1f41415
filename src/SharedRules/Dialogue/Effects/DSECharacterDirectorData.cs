using System.Numerics;

namespace Velmorin.SharedRules;

/// <summary>Somebody enters, changes or leaves. Names may hold variables; what is left out comes from the director's settings.</summary>
public sealed class DSECharacterDirectorData() : DialogueSceneEffectData(DialogueSceneEffectType.CharacterUpdate)
{
    /// <summary>The key by which other effects find the character on stage.</summary>
    public string? Name;

    /// <summary>Address of the figure or picture; without one the character keeps its own.</summary>
    public string? VisualName;
    public string? Expression;

    /// <summary>Seconds from one expression into the next.</summary>
    public float? AnimationMix;
    public CharacterVisualType? VisualType;
    public bool? Scale4x3;
    public DSETextBubblePreset BubblePreset;

    /// <summary>A transition of the settings, in place of <see cref="Transition"/>.</summary>
    public TransitionPresetName? TransitionPreset;
    public CharacterTransitionData? Transition;
    public List<InterestPoint>? InterestPoints;

    /// <summary>Counts only when the character enters.</summary>
    public CharacterLayer? Layer;
    public CharacterOffsetScaleSettings? OffsetScaleSettings;
    public CharacterImageSettings? ImageSettings;
    public CharacterSelectionRestrictionSettings? SelectionRestrictionSettings;
    public bool? ShowShadow;
}

public enum CharacterVisualType { Skeleton, Image, SceneObject }

public enum CharacterLayer { Default, Background, Foreground }

/// <summary>Changes the visual's <see cref="PositionPreset"/>: the offset is added, the scale multiplied.</summary>
public sealed class CharacterOffsetScaleSettings
{
    public Vector2? Offset, Scale;
}

/// <summary>The rectangle of a character that is a still picture.</summary>
public sealed class CharacterImageSettings
{
    public Vector2? Size, PosOffset, Pivot;
    public bool? PreserveAspect;
}

/// <summary>What stays as it is for a speaker while the character is silent: everything, or colour, size or height.</summary>
public sealed class CharacterSelectionRestrictionSettings
{
    public bool? CanBeDeselected, RestrictSelectFade, RestrictSelectZoom, RestrictSelectPos;
}
