namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventBarrelCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<MicrotransactionEventBarrelStartCommand>();
        Register<MicrotransactionEventBarrelBreakCommand>();
    }
}
