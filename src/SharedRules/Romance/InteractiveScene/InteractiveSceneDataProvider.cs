namespace Velmorin.SharedRules;

/// <summary>The scenes with their poses.</summary>
public sealed class InteractiveSceneDataProvider : IConfigDataProvider
{
    /// <summary>Scene id to its poses, in the order of the sheet.</summary>
    public OrderedDictionary<string, List<InteractiveScenePoseEntry>> Scenes = [];

    public override string SheetName => "InteractiveScene";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        Scenes = [];
        foreach (var row in data)
        {
            Scenes.TryAdd(row.Text("scene_id"), []);
            Scenes[row.Text("scene_id")].Add(new InteractiveScenePoseEntry
            {
                SceneId = row.Text("scene_id"),
                PoseId = row.Text("pose_id"),
                PreviewSpriteAddress = row.Text("preview_sprite"),
                BinaryUnlock = row.OptionalUnlock(),
            });
        }
    }

    public bool TryGetPoses(string? sceneId, out IReadOnlyList<InteractiveScenePoseEntry> poses)
    {
        poses = Scenes.GetValueOrDefault(sceneId ?? "") ?? [];
        return poses.Count > 0;
    }

    public static string GetActionIcon(string sceneId, string poseId, string actionId) =>
        $"i_is_action_{sceneId}_{poseId}_{actionId}";
}

public sealed class InteractiveScenePoseEntry : BinaryUnlockableWithShowUnlock
{
    public string SceneId = "";
    public string PoseId = "";
    public string PreviewSpriteAddress = "";
}
