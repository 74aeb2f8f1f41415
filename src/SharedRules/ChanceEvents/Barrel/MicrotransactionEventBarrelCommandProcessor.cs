namespace Velmorin.SharedRules.ChanceEvents.Barrel;

public sealed class MicrotransactionEventBarrelCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<MicrotransactionEventBarrelStartCommand>();
        Register<MicrotransactionEventBarrelBreakCommand>();
    }
}
