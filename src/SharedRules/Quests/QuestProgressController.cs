namespace Velmorin.SharedRules.Quests;

/// <summary>How far a player is along a goal or an unlock condition.</summary>
public sealed class QuestProgressController
{
    readonly RulesHost rules;

    public QuestProgressController(RulesHost rules) => this.rules = rules;
}
