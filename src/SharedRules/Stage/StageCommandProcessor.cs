namespace Velmorin.SharedRules.Stage;

public sealed class StageCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<GoToNextStageCommand>();
        Register<MakeRandomEventDecisionCommand>();
        Register<StageApplyRewardEventCommand>();
        Register<StageGoldBoostCommand>();
        Register<StageResourceBoostCommand>();
        Register<StageNegotiateCommand>();
        Register<StageEventSelectFellowsCommand>();
        Register<StageGoToStageCommand_TESTS>();
    }
}
