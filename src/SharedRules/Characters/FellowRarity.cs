namespace Velmorin.SharedRules;

/// <summary>The rarity of fellows, family members, artifacts and resources.</summary>
public enum FellowRarity
{
    Any = 0,
    N = 10,
    R = 20,
    SR = 30,
    SRp = 31,
    SSR = 40,
    SSRp = 41,
    UR = 50,
    URp = 51,
}
