namespace Velmorin.SharedRules;

public sealed class BundlesCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<BundlesApplyCommand>();
        Register<FinishActivitiesBundleGroupsCommand>();
        Register<BundlesBuyGroupWithOneButtonCommand>();
    }
}
