namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventPachinkoCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<MicrotransactionEventPachinkoStartCommand>();
        Register<MicrotransactionEventPachinkoClaimFreeGoldRollsCommand>();
        Register<MicrotransactionEventPachinkoRollCommand>();
        Register<MicrotransactionEventPachinkoRefreshCommand>();
    }
}
