namespace Velmorin.SharedRules.Quests;

/// <summary>How far a player is along a goal or an unlock condition.</summary>
public sealed class QuestProgressController
{
    readonly RulesHost rules;

    public QuestProgressController(RulesHost rules) => this.rules = rules;

    /// <param name="parameter">The x at which a target that is a formula is worked out.</param>
    public QuestProgressState GetQuestState(VelmorinGameProfile profile, QuestProgressConfigData configData, double? parameter = null)
    {
        LogUtil.LogError(this, "Unknown quest unlock type " + configData.quest_type);
        return new QuestProgressState(configData, 0, 1);
    }
}
