/*
 * Turns the quest sheet into three views of the same quest objects: by activity name or group, by
 * id, and by visual group. FillFromSheetData rebuilds them together, and the lookups only read
 * them.
 */
namespace Velmorin.SharedRules;

/// <summary>The quests of all activities.</summary>
public sealed class ActivitiesQuestsConfigProvider : IConfigDataProvider
{
    /// <summary>By the name of their activity; those that name none, by their group.</summary>
    public QuestSerializedDictionary quests = [];

    /// <summary>
    /// Built from quests on each load, so that Find needs no search through the lists.
    /// </summary>
    Dictionary<int, FeatureQuestConfigData> questsById = [];

    public override string SheetName => "Quests";

    /// <summary>
    /// Starts as an empty lookup rather than null, so it can be read before the sheet is loaded.
    /// </summary>
    public ILookup<string, FeatureQuestConfigData> QuestsViaVisualGroup { get; private set; } =
        Array.Empty<FeatureQuestConfigData>().ToLookup(quest => quest.visual_group);

    protected override string NoRowsError => "QuestData data == null || data.Count == 0";

    public FeatureQuestConfigData? Find(int id) => questsById.GetValueOrDefault(id);

    /// <summary>Empty for a name or a group without quests.</summary>
    public IReadOnlyList<FeatureQuestConfigData> ListOf(string nameOrGroup) => quests.GetValueOrDefault(nameOrGroup)?.quests ?? [];

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        (quests, questsById) = ([], []);
        // Fills the dictionary that it is handed, so it has to run before the lists are flattened
        // below.
        FeatureQuestConfigData.ParseQuestsFromConfig(data, quests);
        var all = quests.Values.SelectMany(list => list.quests).ToList();
        foreach (var quest in all)
        {
            // Ids must be unique across all activities, since a player's record of a quest is
            // found by id alone.
            if (questsById.TryAdd(quest.id, quest)) continue;
            var fault = $"Quest id {quest.id} already exists";
            LogUtil.LogError(this, fault);
            // If two rows have id 7, the error is raised on the later one.
            throw data.Last(row => row.Int("id") == quest.id).Error("id", fault);
        }
        QuestsViaVisualGroup = all.ToLookup(quest => quest.visual_group);
    }
}
