using System.Numerics;

namespace Velmorin.SharedRules;

/// <summary>How a character grows or shrinks, and which way it looks. Without a time the target holds at once.</summary>
public record CharacterScaleTransitionData
{
    public float? ScaleTime;
    public Vector2? ScaleStart, ScaleTarget;
    public SceneEase? ScaleEase;

    /// <summary>Looks to the left. Counts only together with a target position.</summary>
    public bool? Flip;
}

/// <summary>Adds how it moves and fades. Each of the three happens only when it has a target.</summary>
public sealed record CharacterTransitionData : CharacterScaleTransitionData
{
    public float? PosTime;

    /// <summary>The anchor is a share of the stage; start and target count from there.</summary>
    public Vector2? PosStart, PosTarget, PosAnchor;
    public SceneEase? PosEase;
    public float? FadeTime, FadeStart, FadeTarget;
    public SceneEase? FadeEase;

    public CharacterTransitionData() { }

    public CharacterTransitionData(CharacterScaleTransitionData scale) : base(scale) { }
}
