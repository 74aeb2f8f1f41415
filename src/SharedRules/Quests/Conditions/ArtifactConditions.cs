/*
 * Measures conditions about the player's artifacts, from the owned list for what is held now and
 * from the profile's statistics for running totals. For the conditions on owned artifacts a
 * modulation narrows the measure to one artifact, and without it the whole list is counted or its
 * highest value taken. An artifact that is not owned measures 0.
 */
namespace Velmorin.SharedRules;

static class ArtifactConditions
{
    public static void AddTo(ConditionTypes types)
    {
        // With a modulation this is 1 or 0, however many copies are owned, as the search stops at
        // the first match.
        types.Count("has_artifact_total", condition => condition.HasModulation
            ? OfOne(condition, _ => 1)
            : Artifacts(condition).Count);
        types.Count("has_maximum_artifacts_total", condition => condition.Profile.Statistic.ArtifactMaximumTotal);
        // Levels start counting after the first: an artifact at level 5 has 4 level-ups. One that
        // is not owned gives 0, since the subtraction isn't run for it.
        types.Count("artifacts_level_up_total", condition => condition.HasModulation
            ? (ulong)OfOne(condition, artifact => artifact.Level - 1)
            : condition.Profile.Statistic.ArtifactMaximumTotal);
        types.Count("artifact_max_level_total", condition => condition.HasModulation
            ? OfOne(condition, artifact => artifact.Level)
            : Artifacts(condition).Highest(artifact => artifact.Level));
        types.Count("artifacts_awaken_total", condition => condition.HasModulation
            ? OfOne(condition, artifact => artifact.AwakenLevel)
            : Artifacts(condition).Highest(artifact => artifact.AwakenLevel));
        types.Count("artifacts_enhance_total", condition => condition.Count(condition.Profile.Statistic.ArtifactsEnhanceTotal));
        // The highest single entry, where the condition above adds them up: entries of 3 and 5
        // give 5 here and 8 there.
        types.Count("max_artifact_enhance_total", condition => condition.Profile.Statistic.ArtifactsEnhanceTotal.Values.DefaultIfEmpty().Max());
        types.Count("artifacts_unique_sum_total", condition => condition.Profile.Statistic.ArtifactUniqueTotal.Count,
            most: condition => condition.Config<ArtifactsConfigProvider>().artifacts.Count);
        types.Count("artifact_recycle_count_total", condition => condition.Profile.Statistic.ArtifactsRecycleTotal);
        types.Count("artifact_activate_skills_total", condition => condition.Count(condition.Profile.Statistic.ArtifactActivateSkillsTotal));
        // The modulation is the id of a fellow here, not of an artifact. Without it, the artifacts
        // that have an owner are counted.
        types.Count("fellows_with_artifact_total", condition => condition.HasModulation
            ? Artifacts(condition).Exists(artifact => artifact.OwnerFellowId == condition.Modulation) ? 1 : 0
            : Artifacts(condition).Count(artifact => !string.IsNullOrEmpty(artifact.OwnerFellowId)),
            most: condition => condition.HasModulation ? 1 : FellowConditions.AllFellows(condition));
    }

    static List<OwnedArtifactData> Artifacts(Condition condition) => condition.Profile.Artifacts.OwnedArtifacts;

    static int OfOne(Condition condition, Func<OwnedArtifactData, int> number) =>
        Artifacts(condition).Find(artifact => artifact.Id == condition.Modulation) is { } artifact ? number(artifact) : 0;
}
