namespace Velmorin.SharedRules;

/// <summary>Which quest it is, and its goal.</summary>
public sealed record QuestConfigData(string activity_name, string activity_group, int id, string visual_group, int rep_limit,
    QuestProgressConfigData QuestProgressConfigData)
{
    public string quest_type => QuestProgressConfigData.quest_type;

    public string modulation => QuestProgressConfigData.modulation;

    public ulong GetQuestValue(double? parameter, MathFunctions? mathFunctions) =>
        QuestProgressConfigData.GetQuestValue(parameter, mathFunctions);

    public string GetDescription(ILocalization? localization) => QuestProgressConfigData.GetDescription(localization);
}
