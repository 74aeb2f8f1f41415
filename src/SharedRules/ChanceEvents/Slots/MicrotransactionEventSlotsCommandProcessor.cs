namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventSlotsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<MicrotransactionEventSlotsStartCommand>();
        Register<MicrotransactionEventSlotsClaimFreeGoldSpinsCommand>();
        Register<MicrotransactionEventSlotsRollCommand>();
    }
}
