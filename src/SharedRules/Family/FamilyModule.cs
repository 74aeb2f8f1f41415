namespace Velmorin.SharedRules.Family;

/// <summary>Everything that happens to family members.</summary>
public sealed class FamilyModule
{
    readonly RulesHost rules;

    public FamilyModule(RulesHost rules) => this.rules = rules;
}
