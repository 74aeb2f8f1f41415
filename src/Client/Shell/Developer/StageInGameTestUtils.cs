namespace Velmorin.Client.Shell;

/// <summary>For testers. The rules follow it only for a player who may use the test commands.</summary>
public sealed class StageInGameTestUtils(Player player)
{
    /// <summary>Ends when the server knows of it: a stage that went back without the server hearing of it ends the game.</summary>
    public Task GoToStage(ulong number) => player.ExecuteAndWait(new StageGoToStageCommand_TESTS { Number_TEST = number });
}
