namespace Velmorin.SharedRules;

public sealed class ActivitiesQuestsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<StartActivitiesQuestsCommand>();
        Register<ClaimQuestRewardCommand>();
        Register<FinishActivitiesQuestsCommand>();
        Register<CheckChangedQuestCommand>();
    }
}
