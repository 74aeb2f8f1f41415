namespace Velmorin.SharedRules.Fellows;

/// <summary>Everything that happens to fellows.</summary>
public sealed class FellowModule
{
    readonly RulesHost rules;

    public FellowModule(RulesHost rules) => this.rules = rules;
}
