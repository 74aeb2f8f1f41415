/*
 * Records in the profile which poses, actions and dresses of interactive scenes the player has
 * seen. The handlers go through TryGetUnlockedPose, which finds the pose in the config and tests
 * its condition, and only then call EnsurePose, which creates missing records. That order keeps
 * refused commands from leaving empty records behind.
 */
namespace Velmorin.SharedRules;

public sealed class InteractiveSceneCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<InteractiveSceneMarkPoseSeenCommand>(MarkPoseSeen);
        Register<InteractiveSceneMarkActionSeenCommand>(MarkActionSeen);
        Register<InteractiveSceneMarkDressSeenCommand>(MarkDressSeen);
    }

    /// <summary>
    /// Changes the profile even if the caller only wants to read. It tests neither the ids nor the
    /// unlock, so the handlers do that first.
    /// </summary>
    public static InteractiveScenePoseServerData EnsurePose(VelmorinGameProfile profile, string sceneId, string poseId) =>
        profile.InteractiveScene.Scenes.GetOrNew(sceneId).Poses.GetOrNew(poseId);

    void MarkPoseSeen(VelmorinGameProfile profile, InteractiveSceneMarkPoseSeenCommand cmd)
    {
        if (TryGetUnlockedPose(profile, cmd.SceneId, cmd.PoseId, out _)) EnsurePose(profile, cmd.SceneId, cmd.PoseId).Seen = true;
    }

    /// <summary>Any action is taken: which ones a pose has, only the client's pose data knows.</summary>
    void MarkActionSeen(VelmorinGameProfile profile, InteractiveSceneMarkActionSeenCommand cmd)
    {
        if (string.IsNullOrEmpty(cmd.ActionId))
        {
            Refuse("MarkActionSeen with empty ActionId");
            return;
        }
        if (!TryGetUnlockedPose(profile, cmd.SceneId, cmd.PoseId, out _)) return;
        EnsurePose(profile, cmd.SceneId, cmd.PoseId).Actions.GetOrNew(cmd.ActionId).Seen = true;
    }

    void MarkDressSeen(VelmorinGameProfile profile, InteractiveSceneMarkDressSeenCommand cmd)
    {
        if (string.IsNullOrEmpty(cmd.DressId))
        {
            Refuse("MarkDressSeen with empty DressId");
            return;
        }
        if (!TryGetUnlockedPose(profile, cmd.SceneId, cmd.PoseId, out var pose)) return;
        // The dress must be listed for this very pose; whether the player owns it isn't asked.
        if (pose.DressItems.Contains(cmd.DressId)) EnsurePose(profile, cmd.SceneId, cmd.PoseId).Dresses.GetOrNew(cmd.DressId).Seen = true;
        else Refuse($"Dress \"{cmd.DressId}\" is not part of pose \"{pose}\"");
    }

    bool TryGetUnlockedPose(VelmorinGameProfile profile, string sceneId, string poseId, [NotNullWhen(true)] out InteractiveScenePoseEntry? pose)
    {
        var hasScene = Rules.Config<InteractiveSceneDataProvider>(profile).TryGetPoses(sceneId, out var poses);
        // For an unknown scene the list is empty, not null, so the search just finds nothing.
        pose = poses.FirstOrDefault(entry => entry.PoseId == poseId);
        if (pose is not null && pose.IsUnlocked(profile, Rules.QuestProgressController)) return true;
        // The first cause that holds gives the message: empty ids, then unknown scene, unknown
        // pose, and last the lock. In that last case pose is set although the call fails.
        return Refuse(
            string.IsNullOrEmpty(sceneId) || string.IsNullOrEmpty(poseId) ? "Empty sceneId/poseId"
            : !hasScene ? $"Couldn't find interactive scene \"{sceneId}\""
            : pose is null ? $"Couldn't find pose \"{poseId}\" in interactive scene \"{sceneId}\""
            : $"Pose \"{pose}\" is not unlocked");
    }
}
