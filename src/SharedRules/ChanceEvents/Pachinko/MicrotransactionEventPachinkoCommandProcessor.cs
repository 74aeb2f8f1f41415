namespace Velmorin.SharedRules.ChanceEvents.Pachinko;

public sealed class MicrotransactionEventPachinkoCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<MicrotransactionEventPachinkoStartCommand>();
        Register<MicrotransactionEventPachinkoClaimFreeGoldRollsCommand>();
        Register<MicrotransactionEventPachinkoRollCommand>();
        Register<MicrotransactionEventPachinkoRefreshCommand>();
    }
}
