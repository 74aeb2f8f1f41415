/*
 * Moves the player through the stages, negotiating where one asks for it.
 */
namespace Velmorin.LocalServer;

/// <summary>Sails every mile, and stops in the middle of a stage.</summary>
sealed class StageSample(SampleLife life) : SamplePart(life)
{
    public override void Grow()
    {
        var stage = Profile.Stage;
        // Both must hold at once: stage 5 without moves goes on, and so does stage 6 until it has
        // 2 moves.
        Life.Until(() => stage.stage_num >= Goal<ulong>(5, 14) && stage.MovesMade >= Goal<ulong>(2, 9), () =>
        {
            var hasMoved = stage.IsAtNegotiation ? Negotiate() : Life.Try(new GoToNextStageCommand());
            // Runs even after a refused move. The copy lets the command change the list meanwhile.
            foreach (var waiting in stage.unhandledRandomEvents.ToList()) Life.Do(new StageApplyRewardEventCommand { Id = waiting.id });
            return hasMoved;
        });
    }

    bool Negotiate()
    {
        // Boosts until the power suffices or five are counted; the negotiation is tried either
        // way.
        Life.Until(() => StageCommandProcessor.HasPowerToNegotiate(Profile, Config<Constants>()) || Profile.Stage.goldBoostCount >= 5, new StageGoldBoostCommand());
        return Life.Try(new StageNegotiateCommand());
    }
}
