namespace Velmorin.SharedRules;

/// <summary>All quests that the player is working on, whichever feature they belong to.</summary>
public sealed class QuestsServerData
{
    /// <summary>Features add and remove quests by the operations below, which know where to find them again.</summary>
    public List<QuestServerData> Quests = [];

    // Nearly every command reports progress, so quests are found without a search through all of them. Both are made
    // from the list when they are needed first, and again after it changed.
    ILookup<string, QuestServerData>? questsByActivity;
    ILookup<(string Type, string Modulation), QuestServerData>? questsByType;

    ILookup<string, QuestServerData> QuestsByActivity => questsByActivity ??= Quests.ToLookup(quest => quest.ActivityName);

    ILookup<(string Type, string Modulation), QuestServerData> QuestsByType =>
        questsByType ??= Quests.ToLookup(quest => (quest.Type, quest.Modulation ?? ""));

    /// <summary>The player's record of a quest; when its activity has none, the first of that id.</summary>
    public QuestServerData? GetQuest(QuestConfigData questConfigData) =>
        (GetQuestsByActivityName(questConfigData.activity_name) ?? Quests).FirstOrDefault(quest => quest.Id == questConfigData.id);

    /// <summary>Null when the activity has none.</summary>
    public IReadOnlyList<QuestServerData>? GetQuestsByActivityName(string activityName) =>
        QuestsByActivity.Contains(activityName) ? QuestsByActivity[activityName].ToList() : null;

    /// <summary>The caller adds a quest once.</summary>
    public QuestServerData AddQuest(QuestConfigData questConfigData, string activityName)
    {
        var quest = new QuestServerData
        {
            ActivityName = activityName,
            Id = questConfigData.id,
            Type = questConfigData.quest_type,
            Modulation = questConfigData.modulation,
            Progress = QuestProgressController.GetQuestStartValue(questConfigData.quest_type),
        };
        Quests.Add(quest);
        ForgetIndexes();
        return quest;
    }

    /// <summary>
    /// Tells the quests that the player did something. A quest without modulation counts every report of its type,
    /// one with a modulation only the reports of the same.
    /// </summary>
    public void AddQuestProgressByType(string type, ulong progress, string? modulation = null)
    {
        Add("");
        if (!string.IsNullOrEmpty(modulation)) Add(modulation);
        void Add(string modulation)
        {
            foreach (var quest in QuestsByType[(type, modulation)]) quest.Progress = unchecked(quest.Progress + progress);
        }
    }

    /// <summary>A negative number takes progress back.</summary>
    public void AddQuestProgressByType(string type, int progress, string? modulation = null) =>
        AddQuestProgressByType(type, unchecked((ulong)progress), modulation);

    public void RemoveQuestByActivityName(string activityName, bool onlyUnpaid = false) =>
        Remove(quest => quest.ActivityName == activityName && !(onlyUnpaid && (quest.IsClaimed || quest.RepeatCount > 0)));

    public void RemoveQuest(QuestConfigData questConfigData) =>
        Remove(quest => quest.ActivityName == questConfigData.activity_name && quest.Id == questConfigData.id);

    void Remove(Predicate<QuestServerData> which)
    {
        Quests.RemoveAll(which);
        ForgetIndexes();
    }

    void ForgetIndexes() => (questsByActivity, questsByType) = (null, null);
}
