namespace Velmorin.SharedRules;

/// <summary>
/// How far a player is along a goal or an unlock condition. Conditions, and quests whose type contains "_total", are
/// measured from the profile each time; all other quests count what the features report.
/// </summary>
public sealed class QuestProgressController
{
    /// <summary>The type of quests that can be claimed once a day.</summary>
    public const string LastDayQuest = "last_day_quest_total";

    const string MeasuredMark = "_total";

    readonly RulesHost rules;

    public QuestProgressController(RulesHost rules) => this.rules = rules;

    /// <summary>The progress of a quest that was just added.</summary>
    public static ulong GetQuestStartValue(string questType) => questType == QuestProgressTypes.ActiveDaysWithoutPass ? 1UL : 0;

    /// <param name="parameter">The x at which a target that is a formula is worked out.</param>
    public QuestProgressState GetQuestState(VelmorinGameProfile profile, QuestProgressConfigData configData, double? parameter = null)
    {
        var condition = new Condition(rules, profile, configData, parameter);
        if (ConditionTypes.All.TryGetValue(configData.quest_type, out var type)) return type.Judge(condition);
        condition.Fault("Unknown quest unlock type " + configData.quest_type);
        return ConditionTypes.Never(condition);
    }

    public static bool HasCondition(string type) => ConditionTypes.All.ContainsKey(type);

    /// <summary>False for a goal above what there is in the game, such as the seventh of six housemates.</summary>
    public bool CanBeReached(VelmorinGameProfile profile, QuestProgressConfigData goal, double? parameter = null)
    {
        var condition = new Condition(rules, profile, goal, parameter);
        return ConditionTypes.All.GetValueOrDefault(goal.quest_type)?.Most is not { } most || condition.Value <= (ulong)most(condition);
    }

    public QuestProgressState GetQuestState(VelmorinGameProfile profile, QuestConfigData quest, double? parameter = null) =>
        GetQuestState(profile, quest, () => profile.QuestsData.GetQuest(quest), parameter);

    public QuestProgressState GetQuestState(VelmorinGameProfile profile, QuestDataWrapper quest, double? parameter = null) =>
        GetQuestState(profile, quest.ConfigData.questConfigData, () => quest.ServerDataData, parameter);

    QuestProgressState GetQuestState(VelmorinGameProfile profile, QuestConfigData quest, Func<QuestServerData?> stored, double? parameter)
    {
        var goal = quest.QuestProgressConfigData;
        if (!goal.quest_type.Contains(MeasuredMark))
        {
            return new QuestProgressState(goal, stored()?.Progress ?? 0, goal.GetQuestValue(parameter, rules.Config<MathFunctions>(profile)));
        }
        if (goal.quest_type == LastDayQuest)
        {
            goal = new QuestProgressConfigData(goal.quest_type, goal.quest_value, goal.quest_string_value,
                quest.id.ToString(CultureInfo.InvariantCulture));
        }
        return GetQuestState(profile, goal, parameter);
    }
}
