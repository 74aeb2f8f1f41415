namespace Velmorin.SharedRules.Skills;

/// <summary>What the skills of fellows and family members do to other values.</summary>
public sealed class SkillModule
{
    readonly RulesHost rules;

    public SkillModule(RulesHost rules) => this.rules = rules;
}
