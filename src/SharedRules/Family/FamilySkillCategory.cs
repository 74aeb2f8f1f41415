namespace Velmorin.SharedRules;

/// <summary>Where a member's skill comes from.</summary>
public enum FamilySkillCategory
{
    Blessing = 0,
    Stella = 1,
}
