namespace Velmorin.SharedRules;

/// <summary>What the ship can meet on its way.</summary>
public sealed class StageRandomEventsConfigProvider : IConfigDataProvider
{
    /// <summary>In the order of the sheet.</summary>
    public OrderedDictionary<string, StageRandomEventsConfigData> stageEventsEvents = [];

    public override string SheetName => "StageRandomEvents";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data) => stageEventsEvents = data.ById(row => new StageRandomEventsConfigData
    {
        Id = row.Text("id"),
        Type = row.Enum<StageRandomEventType>("type"),
        Specific = row.Text("specific"),
        WinReward = new(RewardType.Resource, row.Text("win_reward_id"), row.Text("win_reward_value")),
        LoseReward = new(RewardType.Resource, row.Text("lose_reward_id"), row.Text("lose_reward_value")),
        BinaryUnlock = row.Unlock("unlock"),
    });
}

public enum StageRandomEventType
{
    reward = 0,
    fellow = 1,
    question = 2,
}

/// <summary>One event; it is drawn only while it is unlocked.</summary>
public sealed class StageRandomEventsConfigData : BinaryUnlockable
{
    public string Id = "";
    public StageRandomEventType Type;

    /// <summary>What wins: the number of a question's right answer, or a <see cref="StageFellowsRequest"/>.</summary>
    public string Specific = "";

    public RewardBase WinReward = new();
    public RewardBase LoseReward = new();

    public bool IsWinAnswer(string choice) => choice == Specific;

    public RewardBase GetReward(bool isWon) => isWon ? WinReward : LoseReward;
}
