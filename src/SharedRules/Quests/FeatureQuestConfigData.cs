namespace Velmorin.SharedRules;

/// <summary>One row of a sheet of quests.</summary>
public sealed class FeatureQuestConfigData
{
    public required QuestConfigData questConfigData;

    /// <summary>When the quest can be worked on.</summary>
    public BinaryQuest binaryQuestUnlock = new();

    /// <summary>When the quest is listed at all.</summary>
    public BinaryQuest showBinaryQuestUnlock = new();
    public int order;
    public List<RewardBase> rewards = [];

    public int id => questConfigData.id;
    public string activity_name => questConfigData.activity_name;
    public string activity_group => questConfigData.activity_group;
    public string visual_group => questConfigData.visual_group;

    public string GetDescription(ILocalization? localization) => questConfigData.GetDescription(localization);

    public override string ToString() =>
        FormattableString.Invariant($"{id} {activity_name} {activity_group} {questConfigData.quest_type}");

    /// <summary>Adds the rows to the lists of their activities, or of their groups when they name no activity.</summary>
    public static void ParseQuestsFromConfig(IReadOnlyList<SheetRow> rows, QuestSerializedDictionary questDictionary)
    {
        for (var i = 0; i < rows.Count; i++)
        {
            var quest = Read(rows[i], i + 1);
            var key = quest.activity_name.Length > 0 ? quest.activity_name : quest.activity_group;
            questDictionary.TryAdd(key, new FeatureQuestListConfigData());
            questDictionary[key].quests.Add(quest);
        }
        LogUtil.Log(nameof(FeatureQuestConfigData), $"Loaded {questDictionary.Count} quest types");
    }

    static FeatureQuestConfigData Read(SheetRow row, int number) => new()
    {
        questConfigData = new QuestConfigData(
            row.Text("activity_name"),
            row.OptionalText("activity_group"),
            row.Int("id"),
            row.OptionalText("visual_group"),
            IntegerOr(row.OptionalText("rep_limit"), -1),
            row.Read("quest_value", value => new QuestProgressConfigData(row.Text("quest_type"), value, row.Text("modulation")))),
        binaryQuestUnlock = row.Unlock(),
        showBinaryQuestUnlock = row.ShowUnlock(),
        order = IntegerOr(row.OptionalText("order"), number),
        rewards = row.Read("reward_id", ids => ids.Length == 0 ? [] : RewardBase.CreateRewards(
            row.OptionalText("reward_type", string.Join(',', ids.Split(',').Select(_ => RewardType.Resource))),
            ids, row.Text("reward_value"))),
    };

    static int IntegerOr(string text, int otherwise) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
}

public sealed class FeatureQuestListConfigData
{
    /// <summary>In the order of the sheet.</summary>
    public List<FeatureQuestConfigData> quests = [];
}

/// <summary>Quests by their activity or group, in the order of the sheet.</summary>
public sealed class QuestSerializedDictionary : OrderedDictionary<string, FeatureQuestListConfigData>;
