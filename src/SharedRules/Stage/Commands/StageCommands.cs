namespace Velmorin.SharedRules;

public sealed class GoToNextStageCommand : CommandDataBase;

public sealed class MakeRandomEventDecisionCommand : CommandDataBase
{
    public string Id = "";
    public string Choice = "";
}

public sealed class StageApplyRewardEventCommand : CommandDataBase
{
    public string Id = "";
}

public sealed class StageEventSelectFellowsCommand : CommandDataBase
{
    public string Id = "";
    public List<string> SelectedFellowIds = [];
}

public sealed class StageGoldBoostCommand : CommandDataBase;

public sealed class StageResourceBoostCommand : CommandDataBase;

public sealed class StageNegotiateCommand : CommandDataBase;

public sealed class StageGoToStageCommand_TESTS : CommandDataBase
{
    public ulong Number_TEST;
}
