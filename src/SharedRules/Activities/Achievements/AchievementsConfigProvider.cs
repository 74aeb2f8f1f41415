namespace Velmorin.SharedRules;

/// <summary>Goals that can be reached again and again, each time on a higher level.</summary>
public sealed class AchievementsConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<int, AchievementsConfigData> achievements = [];

    public override string SheetName => "Achievements";

    protected override string NoRowsError => "QuestData data == null || data.Count == 0";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        achievements = data.ByNumber(row => new AchievementsConfigData
        {
            id = row.Int("id"),
            visual_group = row.Text("visual_group"),
            quest_type = row.Text("quest_type"),
            quest_value = row.Text("quest_value"),
            QuestProgressConfig = row.Read("quest_value", value => new QuestProgressConfigData(row.Text("quest_type"), value, row.Text("modulation"))),
            rewards = row.OptionalText("reward_type").Length + row.Text("reward_id").Length > 0 ? row.RewardsOrResource() : [],
        });
        LogUtil.Log(this, $"Count QuestData {data.Count} and count {achievements.Count} data");
    }
}

public sealed class AchievementsConfigData
{
    public int id;
    public string visual_group = "";
    public string quest_type = "";

    /// <summary>A number, or a formula of the level.</summary>
    public string quest_value = "";
    public required QuestProgressConfigData QuestProgressConfig;
    public List<RewardBase> rewards = [];
}
