namespace Velmorin.SharedRules;

/// <summary>
/// Registers SummonCommand by its type alone, with no handler passed.
/// </summary>
public sealed class SummonCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<SummonCommand>();
    }
}
