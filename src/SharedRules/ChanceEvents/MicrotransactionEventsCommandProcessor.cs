namespace Velmorin.SharedRules.ChanceEvents;

public sealed class MicrotransactionEventsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<MicrotransactionEventsStartCommand>();
    }
}
