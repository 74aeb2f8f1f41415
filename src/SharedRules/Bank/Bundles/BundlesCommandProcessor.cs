namespace Velmorin.SharedRules.Bank.Bundles;

public sealed class BundlesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<BundlesApplyCommand>();
        Register<FinishActivitiesBundleGroupsCommand>();
        Register<BundlesBuyGroupWithOneButtonCommand>();
    }
}
