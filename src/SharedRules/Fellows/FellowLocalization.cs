namespace Velmorin.SharedRules;

/// <summary>The texts about a fellow.</summary>
public enum FellowLocalization
{
    Name = 0,
    Title = 1,
    Race = 2,
    Occupation = 3,
    Bio = 4,
}
