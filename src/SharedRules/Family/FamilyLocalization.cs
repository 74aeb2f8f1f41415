namespace Velmorin.SharedRules;

/// <summary>The texts about a family member.</summary>
public enum FamilyLocalization
{
    Name = 0,
    Title = 1,
    Race = 2,
    Occupation = 3,
    Bio = 4,
}
