/*
 * Carries what the player has seen in an interactive scene: a pose, an action or a dress. Each
 * command names scene and pose, because InteractiveSceneCommandProcessor looks the pose up and
 * tests its unlock before it writes the mark.
 */
namespace Velmorin.SharedRules;

public sealed class InteractiveSceneMarkPoseSeenCommand : CommandDataBase
{
    public string SceneId = "";
    public string PoseId = "";

    public override string ToString() => $"SceneId:\"{SceneId}\", PoseId:\"{PoseId}\"";
}

public sealed class InteractiveSceneMarkActionSeenCommand : CommandDataBase
{
    public string SceneId = "";
    public string PoseId = "";
    public string ActionId = "";

    public override string ToString() => $"SceneId:\"{SceneId}\", PoseId:\"{PoseId}\", ActionId:\"{ActionId}\"";
}

public sealed class InteractiveSceneMarkDressSeenCommand : CommandDataBase
{
    public string SceneId = "";
    public string PoseId = "";
    public string DressId = "";

    public override string ToString() => $"SceneId:\"{SceneId}\", PoseId:\"{PoseId}\", DressId:\"{DressId}\"";
}
