namespace Velmorin.SharedRules;

public sealed class StageServerData
{
    /// <summary>The stage, from 1; counts on while the stages repeat.</summary>
    public ulong stage_num;

    /// <summary>The section of the stage: 1 to 5, then 6 for the negotiation.</summary>
    public ulong inner_id;

    /// <summary>The move within the section, 0 to 3.</summary>
    public ulong step;

    /// <summary>The counter into the repeating bosses; 0 before they begin.</summary>
    public ulong stage_num_loop;
    public List<StageRandomEventServerData> unhandledRandomEvents = [];
    public int goldBoostCount;
    public int specialResourceBoostCount;
    public int stageMovementBonusCount;

    /// <summary>In this stage: 0 to 20.</summary>
    public ulong MovesMade => StageCommandProcessor.GetStepOnTheStage(inner_id, step);

    public bool IsAtNegotiation => StageCommandProcessor.IsNegotiateStep(inner_id, step);
}

public sealed class StageRandomEventServerData
{
    public string id = "";
    public string dateTime = "";
}
