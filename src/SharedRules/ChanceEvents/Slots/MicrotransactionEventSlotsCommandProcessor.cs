namespace Velmorin.SharedRules.ChanceEvents.Slots;

public sealed class MicrotransactionEventSlotsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<MicrotransactionEventSlotsStartCommand>();
        Register<MicrotransactionEventSlotsClaimFreeGoldSpinsCommand>();
        Register<MicrotransactionEventSlotsRollCommand>();
    }
}
