namespace Velmorin.SharedRules;

public sealed class StageCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<GoToNextStageCommand>();
        Register<MakeRandomEventDecisionCommand>();
        Register<StageApplyRewardEventCommand>();
        Register<StageGoldBoostCommand>();
        Register<StageResourceBoostCommand>();
        Register<StageNegotiateCommand>();
        Register<StageEventSelectFellowsCommand>();
        Register<StageGoToStageCommand_TESTS>();
    }

    /// <summary>Counts every position of every stage, 21 each with the negotiation; 0 where the game begins.</summary>
    public static ulong GetStageGlobalStepWithNegotiate(ulong stageNum, ulong innerId, ulong step) =>
        unchecked(21 * stageNum + 4 * innerId + step - 25);
}
