namespace Velmorin.SharedRules;

public sealed class ActivitiesShopsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<ActivitiesShopsApplyCommand>();
        Register<FinishActivitiesShopsCommand>();
    }
}
