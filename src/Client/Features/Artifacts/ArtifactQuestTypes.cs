/*
 * Sorts quest type ids by the kind of artifact work that advances them, so that the cabinet can
 * pick a target per group while the feature registers the joined list for its entrance.
 */
namespace Velmorin.Client.Features;

/// <summary>The quests that are done with artifacts. Their way begins at home.</summary>
public static class ArtifactQuestTypes
{
    public static readonly IReadOnlyList<string> LevelUp = [QuestProgressTypes.ArtifactsLevelUp, "artifact_max_level_total"];

    public static readonly IReadOnlyList<string> Enhance =
    [
        QuestProgressTypes.ArtifactEnhance, QuestProgressTypes.ArtifactsEnhance, "artifacts_enhance_total", "max_artifact_enhance_total",
        "artifact_activate_skills_total",
    ];

    public static readonly IReadOnlyList<string> Awaken = ["artifacts_awaken_total"];
    public static readonly IReadOnlyList<string> Recycle = ["artifact_recycle_count_total"];
    public static readonly IReadOnlyList<string> Own = ["has_artifact_total", "artifacts_unique_sum_total", "has_maximum_artifacts_total"];
    /// <summary>
    /// Keep this below the lists it spreads: static fields are initialised in textual order, and a
    /// list declared further down would still be null here.
    /// </summary>
    public static readonly string[] All = [.. LevelUp, .. Enhance, .. Awaken, .. Recycle, .. Own];
}
