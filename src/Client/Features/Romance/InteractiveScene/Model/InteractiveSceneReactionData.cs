/*
 * Holds a phrase key with its weight and the conditions under which a tap may bring it up.
 */
namespace Velmorin.Client.Features;

/// <summary>Something that may be said after a tap.</summary>
public sealed class InteractiveSceneReactionData
{
    public string PhraseKey = "";

    /// <summary>All must hold.</summary>
    public ConditionEntry[] Conditions = [];
    public float Weight = 1;

    public readonly record struct ConditionEntry(InteractiveSceneReactionCondition Type, float FloatValue = 0, string? StringValue = null)
    {
        /// <summary>
        /// Points are compared as they stand after the tap: from 0.25 with 0.25 added, "more or
        /// equal to 0.5" holds and "less than 0.5" doesn't. None and unknown types hold, so they
        /// never rule a reaction out.
        /// </summary>
        public bool Holds(InteractiveSceneRuntime.TapData tap) => Type switch
        {
            InteractiveSceneReactionCondition.PointsMoreOrEqualTo => tap.PointsAfter >= FloatValue,
            InteractiveSceneReactionCondition.PointsLessThan => tap.PointsAfter < FloatValue,
            InteractiveSceneReactionCondition.IsFinishing => tap.IsFinishTap,
            _ => true,
        };
    }
}

public enum InteractiveSceneReactionCondition
{
    None = 0,
    PointsMoreOrEqualTo = 1,
    PointsLessThan = 2,
    IsFinishing = 3,
}
