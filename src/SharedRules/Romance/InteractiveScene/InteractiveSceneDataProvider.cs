/*
 * Reads the InteractiveScene sheet into lists of poses by scene and answers lookups on them. For
 * each row Read builds an entry and FindFault judges it; a faulty row is logged with its index and
 * skipped. FindFault looks for duplicates among the poses stored so far, so of two rows with the
 * same scene and pose the first counts. It tests for missing ids before that, which keeps empty
 * keys out of Scenes.
 */
using static Velmorin.SharedRules.InteractiveSceneSheetColumns;

namespace Velmorin.SharedRules;

/// <summary>The scenes with their poses.</summary>
public sealed class InteractiveSceneDataProvider : IConfigDataProvider
{
    /// <summary>What the window has room for: poses of a scene, and actions or dresses of a pose.</summary>
    public const int MostPoses = 2, MostChoices = 4;

    /// <summary>Scene id to its poses, in the order of the sheet.</summary>
    public OrderedDictionary<string, List<InteractiveScenePoseEntry>> Scenes = [];

    public override string SheetName => "InteractiveScene";

    /// <summary>A game may do without scenes.</summary>
    public override void FillFromSheetData(IReadOnlyList<SheetRow> data, string configHash)
    {
        (hash, Scenes) = (configHash, []);
        for (var i = 0; i < data.Count; i++)
        {
            var pose = Read(data[i]);
            if (FindFault(data[i], pose) is { } fault)
            {
                LogUtil.LogWarning(this, $"Row {i} {fault}");
                continue;
            }
            // A list that is already there stays, so the rows of one scene needn't stand together
            // in the sheet.
            Scenes.TryAdd(pose.SceneId, []);
            Scenes[pose.SceneId].Add(pose);
        }
    }

    public bool TryGetPoses(string? sceneId, out IReadOnlyList<InteractiveScenePoseEntry> poses)
    {
        // A null or unknown id gives an empty list and false, so callers can use poses without a
        // null test.
        poses = Scenes.GetValueOrDefault(sceneId ?? "") ?? [];
        return poses.Count > 0;
    }

    /// <summary>The poses of all scenes that can be opened, once they are unlocked.</summary>
    public IEnumerable<InteractiveScenePoseEntry> GetShownPoses() => Scenes.Values.SelectMany(poses => poses.Take(MostPoses));

    /// <summary>
    /// Scene "s1", pose "p1" and action "a1" give "i_is_action_s1_p1_a1".
    /// </summary>
    public static string GetActionIcon(string sceneId, string poseId, string actionId) =>
        $"i_is_action_{sceneId}_{poseId}_{actionId}";

    static string GetTrimmed(SheetRow row, string column) => row.OptionalText(column).Trim();

    /// <summary>
    /// In each assignment the left name is the entry's field and the right one a column constant
    /// from InteractiveSceneSheetColumns. Nothing is judged here: empty cells pass through for
    /// FindFault. Empty dress_items needs its own case, because Split would turn it into one empty
    /// id.
    /// </summary>
    static InteractiveScenePoseEntry Read(SheetRow row) => new()
    {
        SceneId = GetTrimmed(row, SceneId),
        PoseId = GetTrimmed(row, PoseId),
        PreviewSpriteAddress = row.OptionalText(PreviewSprite),
        CharacterId = GetTrimmed(row, CharacterId),
        DressItems = GetTrimmed(row, DressItems) is { Length: > 0 } dresses ? dresses.Split(',') : [],
        SkeletonAddress = GetTrimmed(row, Skeleton),
        BackgroundAddress = GetTrimmed(row, Background),
        PoseDataAssetAddress = GetTrimmed(row, DataAsset),
        BinaryUnlock = row.OptionalUnlock(),
        ShowBinaryUnlock = row.ShowUnlock(),
    };

    /// <summary>
    /// Gives the first fault as text for the log, or null for a good row. Skeleton, background and
    /// data asset are required; character, preview and dresses may be empty.
    /// </summary>
    string? FindFault(SheetRow row, InteractiveScenePoseEntry pose)
    {
        if (pose.SceneId.Length == 0) return $"missing '{SceneId}'";
        if (pose.PoseId.Length == 0) return $"({pose.SceneId}) missing '{PoseId}'";
        if (Array.Find([Skeleton, Background, DataAsset], column => GetTrimmed(row, column).Length == 0) is { } empty) return $"({pose}) missing '{empty}'";
        // The pose isn't stored until this test has passed, so it can't be found as its own
        // duplicate.
        return TryGetPoses(pose.SceneId, out var known) && known.Any(other => other.PoseId == pose.PoseId)
            ? $"duplicate pose '{pose.PoseId}' in scene '{pose.SceneId}'. This row will be ignored."
            : null;
    }
}

public static class InteractiveSceneSheetColumns
{
    public const string SceneId = "scene_id";
    public const string PoseId = "pose_id";
    public const string PreviewSprite = "preview_sprite";
    public const string Skeleton = "skeleton";
    public const string CharacterId = "character_id";
    public const string DressItems = "dress_items";
    public const string Background = "background";
    public const string DataAsset = "data_asset";
}

public sealed class InteractiveScenePoseEntry : BinaryUnlockableWithShowUnlock
{
    public string SceneId = "";
    public string PoseId = "";
    public string PreviewSpriteAddress = "";

    /// <summary>Whose wardrobe the dresses are from.</summary>
    public string CharacterId = "";
    public string[] DressItems = [];
    public string SkeletonAddress = "";
    public string BackgroundAddress = "";
    public string PoseDataAssetAddress = "";

    /// <summary>
    /// Log lines and refusals name a pose this way, as in "s1/p1".
    /// </summary>
    public override string ToString() => $"{SceneId}/{PoseId}";
}
