namespace Velmorin.SharedRules.Activities.Quests;

public sealed class ActivitiesQuestsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<StartActivitiesQuestsCommand>();
        Register<ClaimQuestRewardCommand>();
        Register<FinishActivitiesQuestsCommand>();
        Register<CheckChangedQuestCommand>();
    }
}
