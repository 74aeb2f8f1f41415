namespace Velmorin.SharedRules;

public sealed class MicrotransactionEventsCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<MicrotransactionEventsStartCommand>();
    }
}
