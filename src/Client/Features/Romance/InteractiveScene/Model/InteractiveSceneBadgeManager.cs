/*
 * Answers what a player may use in a scene and what of it is still unseen, for the dots and for
 * the lock checks of the window. The answers combine three sources: unlock conditions, the
 * player's saved record of a scene, and what the player owns. Nothing is stored here, so a change
 * in the profile shows at the next call. The unseen checks build on the plain seen and unlocked
 * checks, and FindLock decides for actions.
 */
using static Velmorin.Client.Features.InteractiveScenePoseDataAsset;
using static Velmorin.SharedRules.InteractiveSceneDataProvider;

namespace Velmorin.Client.Features;

/// <summary>What is open to the player in the scenes, and what of that is new. What has no button has no dot.</summary>
public sealed class InteractiveSceneBadgeManager(Player player, InteractiveScenePoseActionsCache cache)
{
    public bool HasAnyUnseenContent() => player.Table<InteractiveSceneDataProvider>().GetShownPoses().Any(PoseHasUnseenContent);

    public bool PoseHasUnseenContent(InteractiveScenePoseEntry pose)
    {
        // A locked pose never counts as new, whatever its record says.
        if (!IsUnlocked(pose)) return false;
        if (!IsPoseSeen(pose) || DressesHaveUnseen(pose)) return true;
        // An action's condition comes with the pose's data. While the cache lacks it, only actions
        // recorded as owned and unseen can count. The record can't be null here, because the pose
        // was found to be seen one line above.
        return cache.TryGetActions(pose, out var actions)
            ? ActionsHaveUnseen(pose, actions)
            : RecordOf(pose)!.Actions.Values.Any(action => action is { Owned: true, Seen: false });
    }

    /// <summary>
    /// Looks only at the first MostChoices actions, so an unseen action beyond them raises no dot
    /// that the player couldn't clear.
    /// </summary>
    public bool ActionsHaveUnseen(InteractiveScenePoseEntry pose, IEnumerable<ActionData> actions) =>
        actions.Take(MostChoices).Any(action => IsActionUnseen(pose, action));

    public bool DressesHaveUnseen(InteractiveScenePoseEntry pose) => pose.DressItems.Take(MostChoices).Any(dress => IsDressUnseen(pose, dress));

    /// <summary>
    /// A missing record counts as not seen, here and in the two checks below.
    /// </summary>
    public bool IsPoseSeen(InteractiveScenePoseEntry pose) => RecordOf(pose) is { Seen: true };

    public bool IsActionSeen(InteractiveScenePoseEntry pose, string actionId) => RecordOf(pose)?.Actions.GetValueOrDefault(actionId) is { Seen: true };

    public bool IsDressSeen(InteractiveScenePoseEntry pose, string dressId) => RecordOf(pose)?.Dresses.GetValueOrDefault(dressId) is { Seen: true };

    public bool IsActionUnseen(InteractiveScenePoseEntry pose, ActionData action) => IsActionAvailable(pose, action) && !IsActionSeen(pose, action.ActionId);

    /// <summary>
    /// Empty entries in the outfit list are passed over, and so are outfits this pose doesn't have.
    /// </summary>
    public bool IsDressUnseen(InteractiveScenePoseEntry pose, string dressId) =>
        dressId.Length > 0 && pose.DressItems.Contains(dressId) && IsDressUnlocked(pose, dressId) && !IsDressSeen(pose, dressId);

    public bool IsActionAvailable(InteractiveScenePoseEntry pose, ActionData action) => FindLock(pose, action) is null;

    /// <summary>What keeps the player from an action: its pose, or its own condition unless it was a gift.</summary>
    public BinaryUnlockable? FindLock(InteractiveScenePoseEntry pose, ActionData action)
    {
        // The pose comes first: even an owned action is locked while its pose is, and the pose is
        // then the thing to explain.
        if (!IsUnlocked(pose)) return pose;
        return RecordOf(pose)?.Actions.GetValueOrDefault(action.ActionId) is { Owned: true } || IsUnlocked(action) ? null : action;
    }

    public bool IsDressUnlocked(InteractiveScenePoseEntry pose, string dressId)
    {
        var wardrobe = WardrobeOf(pose);
        // Owning the outfit is enough. Otherwise the wardrobe must know it and its condition must
        // be met, so an unknown id counts as locked.
        return wardrobe.Owns(CharacterWardrobe.DressSlot, dressId) || wardrobe.Pick(CharacterWardrobe.DressSlot, dressId) is { } dress && IsUnlocked(dress);
    }

    public bool IsUnlocked(BinaryUnlockable thing) => thing.IsUnlocked(player.Profile, player.Rules.QuestProgressController);

    public CharacterWardrobe WardrobeOf(InteractiveScenePoseEntry pose) => new(player.Profile, player.Rules, pose.CharacterId);

    /// <summary>
    /// Null until the profile holds an entry for both the scene and the pose.
    /// </summary>
    InteractiveScenePoseServerData? RecordOf(InteractiveScenePoseEntry pose) =>
        player.Profile.InteractiveScene.Scenes.GetValueOrDefault(pose.SceneId)?.Poses.GetValueOrDefault(pose.PoseId);
}
