namespace Velmorin.SharedRules;

/// <summary>The quest lines of the village: quests that are played once, in the order of the sheet.</summary>
public sealed class VillageQuestsRoadmapConfigProvider : VillageQuestLines
{
    public override string SheetName => "VillageQuestsRoadmap";
}

/// <summary>The quests that a line repeats while its roadmap has none.</summary>
public sealed class VillageQuestsRoadmapCircleConfig : VillageQuestLines
{
    public override string SheetName => "VillageQuestsRoadmapCircle";
}

public abstract class VillageQuestLines : IConfigDataProvider
{
    /// <summary>By the key of the quest line.</summary>
    public QuestSerializedDictionary questsByType = [];

    protected override string NoRowsError => "QuestData data == null || data.Count == 0";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        questsByType = [];
        FeatureQuestConfigData.ParseQuestsFromConfig(data, questsByType);
    }

    public List<FeatureQuestConfigData> GetQuests(string questType) => questsByType.GetValueOrDefault(questType)?.quests ?? [];
}
