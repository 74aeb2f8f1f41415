/*
 * Sends the player on walks until enough interactions are counted, and finishes each walk before
 * the next one.
 */
namespace Velmorin.LocalServer;

/// <summary>Walks through town and leaves nothing waiting.</summary>
sealed class RoamingSample(SampleLife life) : SamplePart(life)
{
    public override void Grow()
    {
        if (Profile.Family.Collection!.Count == 0) return;
        // Energy is filled to 1 before each walk. A refused walk, or one whose prepared events
        // can't be cleared, ends this round's walking.
        Life.Until(() => Profile.Roaming.RoamingProgress.Values.Sum(progress => progress.InteractionTimes) >= Goal(30, 85), () =>
        {
            Life.Have(ResourcesUtils.RoamingEnergy, 1);
            return Life.Try(new RoamingCommand())
                && Life.Until(() => Profile.Roaming.PreparedRoamingType.Count == 0, () => Life.Try(UsualMoves.AfterWalk(Profile, Rules)));
        });
    }

    public override void Today() => Life.Leave(ResourcesUtils.RoamingEnergy, 12);
}
