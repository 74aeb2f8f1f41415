/*
 * Fills a dial with the actions of a scene's poses and keeps its marks up to date. Build empties
 * everything, makes the buttons pose by pose and ends with nothing selected. A click only hands
 * the selection to the caller's callback; the marks change when Select is called. The bindings tie
 * each button to its pose and action, while the numbered list serves the lookup by key.
 */
using static Velmorin.Client.Features.InteractiveScenePoseDataAsset;

namespace Velmorin.Client.Features;

/// <summary>The dial of the actions: those of the first pose above its line, those of the second below.</summary>
public sealed class InteractiveSceneActionsPresenter(InteractiveSceneDial dial, InteractiveSceneBadgeManager badges)
{
    public readonly record struct ActionSelection(int PoseIndex, ActionData Action);

    sealed record Binding(InteractiveScenePoseEntry Pose, ActionData Action, InteractiveSceneActionButton Button);

    readonly List<Binding> bindings = [];
    readonly List<ActionSelection> numbered = [];

    public void Clear()
    {
        dial.Clear();
        bindings.Clear();
        numbered.Clear();
    }

    public void Build(InteractiveSceneLoader.LoadResult scene, Action<ActionSelection> onClicked)
    {
        Clear();
        dial.IsDivided = scene.Poses.Length > 1;
        // Poses and their data are matched by index, so both arrays must have the same order, with
        // a null where a pose has no data.
        for (var i = 0; i < scene.Poses.Length; i++) BuildPose(i, scene.Poses[i], scene.PoseDataAssets[i], onClicked);
        // Gives the new buttons their first locks and dots, and the hub its hand.
        Select(null);
    }

    /// <summary>By the number on its button, which counts on through both poses.</summary>
    public ActionSelection? Find(int number) => number >= 1 && number <= numbered.Count ? numbered[number - 1] : null;

    /// <summary>
    /// Marks every button anew, so a call with the same action also brings locks and dots up to
    /// date. Null, or an action without a button, leaves the hub with the hand and hides the arrow.
    /// </summary>
    public void Select(ActionData? selected)
    {
        foreach (var (pose, action, button) in bindings)
            InteractiveSceneDial.Mark(button, action == selected, badges.IsActionAvailable(pose, action), badges.IsActionUnseen(pose, action));
        var chosen = bindings.Find(binding => binding.Action == selected);
        dial.Select(chosen?.Button, chosen is null ? "" : IconOf(chosen.Pose, chosen.Action));
        dial.SetBadgeState(bindings.Exists(binding => badges.IsActionUnseen(binding.Pose, binding.Action)));
    }

    void BuildPose(int poseIndex, InteractiveScenePoseEntry pose, InteractiveScenePoseDataAsset? data, Action<ActionSelection> onClicked)
    {
        // Only this pose is left out. The other one still gets its buttons, and the numbers go on
        // without a gap.
        if (data is null)
        {
            LogUtil.LogError(this, $"PoseData is null for poseIndex={poseIndex}");
            return;
        }
        var count = Math.Min(data.Actions.Count, InteractiveSceneDataProvider.MostChoices);
        if (count < data.Actions.Count)
            LogUtil.LogWarning(this, $"PoseIndex={poseIndex} has {data.Actions.Count} actions but only {count} buttons. Extra actions ignored.");
        foreach (var (i, action) in data.Actions.Index())
        {
            var selection = new ActionSelection(poseIndex, action);
            numbered.Add(selection);
            if (i >= count) continue;
            // Both groups read from top to bottom. With three actions each, the first pose gets
            // 74, 46 and 18 degrees, the second -18, -46 and -74.
            var angle = poseIndex == 0 ? AngleOf(count - 1 - i, count) : -AngleOf(i, count);
            var button = new InteractiveSceneActionButton(isDress: false, angle, IconOf(pose, action), numbered.Count.Digits());
            dial.Offer(button.Named($"{pose.PoseId}_{action.ActionId}"), () => onClicked(selection));
            bindings.Add(new(pose, action, button));
        }
    }

    /// <summary>Degrees from the line. Four have to stand close.</summary>
    static float AngleOf(int place, int count) => count < 4 ? 18 + place * 28 : 13 + place * 23.5f;

    static string IconOf(InteractiveScenePoseEntry pose, ActionData action) =>
        InteractiveSceneDataProvider.GetActionIcon(pose.SceneId, pose.PoseId, action.ActionId);
}
