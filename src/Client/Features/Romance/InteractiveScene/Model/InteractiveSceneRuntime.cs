using static Velmorin.Client.Features.InteractiveScenePoseDataAsset;

namespace Velmorin.Client.Features;

/// <summary>Pose, action and points of an open scene, and what the next tap makes of them. None of it is stored.</summary>
public sealed class InteractiveSceneRuntime
{
    /// <summary>Ten tenths don't quite add up to 1.</summary>
    const float Full = 0.9999f;

    public readonly record struct TapData(
        string? TapAnim, string? IdleAfter, bool IsFinishTap, float PointsAfter, ShakeData Shake, List<InteractiveSceneReactionData>? Reactions);

    public int CurrentPoseIndex { get; private set; } = -1;

    public InteractiveScenePoseDataAsset? CurrentPoseData { get; private set; }

    public ActionData? SelectedAction { get; set; }

    public float Points01
    {
        get;
        set => field = Math.Clamp(value, 0, 1);
    }

    public void SetPose(int poseIndex, InteractiveScenePoseDataAsset? poseData) => (CurrentPoseIndex, CurrentPoseData) = (poseIndex, poseData);

    public string? GetIdleAnim() => CurrentPoseData is null ? null : CurrentPair()?.Idle ?? CurrentPoseData.BaseIdleAnim;

    public TapData GetTapData()
    {
        if (CurrentPoseData is not { } pose) return default;
        var after = Math.Min(1, Points01 + Math.Max(0, SelectedAction?.AddPoints01 ?? 0));
        if (SelectedAction is { FinishPair: var finish } && after >= Full) return new(finish.Tap, finish.Idle, true, 1, finish.Shake, SelectedAction.Reactions);
        return CurrentPair() is { } pair
            ? new(pair.Tap, pair.Idle, false, after, pair.Shake, SelectedAction!.Reactions)
            : new(pose.BaseTapAnim, pose.BaseIdleAnim, false, after, default, pose.BaseReactions);
    }

    AnimPair? CurrentPair() => InteractiveScenePairSelector.TrySelectPair(SelectedAction, Points01, out var pair) && pair.IsValid ? pair : null;
}

public static class InteractiveScenePairSelector
{
    /// <summary>The pair with the highest threshold that is reached, of equal ones the last; below all of them, the first of the lowest.</summary>
    public static bool TrySelectPair(ActionData? action, float points, out AnimPair pair)
    {
        pair = default;
        if (action is not { Pairs.Count: > 0 }) return false;
        var rising = action.Pairs.OrderBy(Threshold).ToList();
        pair = rising[Math.Max(0, rising.FindLastIndex(entry => Threshold(entry) <= Math.Clamp(points, 0, 1)))].Pair;
        return true;

        static float Threshold(ThresholdAnimPair entry) => Math.Clamp(entry.Threshold01, 0, 1);
    }
}
