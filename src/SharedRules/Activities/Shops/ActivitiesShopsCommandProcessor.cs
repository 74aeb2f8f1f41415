namespace Velmorin.SharedRules.Activities.Shops;

public sealed class ActivitiesShopsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<ActivitiesShopsApplyCommand>();
        Register<FinishActivitiesShopsCommand>();
    }
}
