using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Shell;

/// <summary>How far the player had come when the last batch was sent.</summary>
public sealed class SendCommandSnapshot
{
    ulong stageNum;
    int fellowsCount;
    int familyCount;

    public void MakeSnapShot(VelmorinGameProfile profile) => (stageNum, fellowsCount, familyCount) = Of(profile);

    /// <summary>A stage that went back counts as a problem too.</summary>
    public bool HasSnapShotProblem(VelmorinGameProfile profile, Constants constants)
    {
        var (stage, fellows, family) = Of(profile);
        var mostCharacters = constants.snapshot_fellow_family_count_diff;
        var problem = unchecked(stage - stageNum) >= constants.snapshot_stage_diff ? $"stage {stage} and {stageNum}"
            : fellows - fellowsCount >= mostCharacters ? $"profile.Fellows.Collection.Count {fellows} and {fellowsCount}"
            : family - familyCount >= mostCharacters ? $"profile.Family.Collection.Count {family} and {familyCount}"
            : null;
        if (problem is not null) LogUtil.LogLine(LogLevel.Error, "[HasSnapShotProblem] " + problem);
        return problem is not null;
    }

    static (ulong, int, int) Of(VelmorinGameProfile profile) =>
        (profile.Stage.stage_num, profile.Fellows.Collection?.Count ?? 0, profile.Family.Collection?.Count ?? 0);
}
