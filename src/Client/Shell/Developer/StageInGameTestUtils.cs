namespace Velmorin.Client.Shell;

/// <summary>For testers. The rules follow it only for a player who may use the test commands.</summary>
public sealed class StageInGameTestUtils(Player player)
{
    public void GoToStage(ulong number) => player.Execute(new StageGoToStageCommand_TESTS { Number_TEST = number });
}
