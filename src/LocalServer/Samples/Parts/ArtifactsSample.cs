/*
 * Equips and raises the artifacts a sample player owns, and works further on the first one at the
 * end. Grow is played once per round, so its steps ask the profile what is still missing.
 */
namespace Velmorin.LocalServer;

/// <summary>The rarest are worn and worked on. The veteran has one of each kind, and a few twice.</summary>
sealed class ArtifactsSample(SampleLife life) : SamplePart(life)
{
    List<OwnedArtifactData> Owned => Profile.Artifacts.OwnedArtifacts;

    public override void Grow()
    {
        var kinds = Config<ArtifactsConfigProvider>().artifacts;
        // Owning two of ten kinds brings all ten again, which makes the duplicates; from then on
        // the count keeps later rounds from giving more.
        if (Life.IsVeteran && Owned.Count < kinds.Count)
        {
            foreach (var id in kinds.Keys.Reverse()) Life.Give(RewardType.Artifact, id);
        }
        foreach (var (index, (artifact, fellow)) in Owned.Zip(Profile.Fellows.Collection!).Take(Goal(2, 9)).Index())
        {
            if (artifact.OwnerFellowId.Length == 0) Life.Try(new EquipCommand { Uid = artifact.UId, FellowId = fellow.Id });
            // By index the second goal runs 40, 20, 10, 5 and then stays at 3, since 40 >> 4 is
            // only 2.
            Life.Until(() => artifact.Level >= Goal(4 - index, Math.Max(3, 40 >> index)), new ArtifactUpgradeCommand { Uid = artifact.UId });
            Life.Until(() => artifact.AwakenLevel >= Goal(0, 3 - index), new ArtifactAwakenCommand { Uid = artifact.UId });
        }
    }

    public override void Today()
    {
        if (!Life.IsVeteran) return;
        var best = Owned[0].UId;
        Life.Try(new ArtifactEnhanceCommand { Uid = best });
        Life.Try(new ArtifactAcceptEnhanceCommand { Uid = best });
        Life.Try(new ArtifactMateriaActivateCommand { Uid = best });
    }
}
