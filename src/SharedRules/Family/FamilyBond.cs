namespace Velmorin.SharedRules;

/// <summary>How close a family member is to the player, ascending. Profiles store the numbers.</summary>
public enum FamilyBond
{
    Acquainted = 0,
    Friendly = 10,
    Affectionate = 20,
    AffectionatePlus = 21,
    AffectionatePlusPlus = 22,
    Loving = 30,
    LovingPlus = 31,
    LovingPlusPlus = 32,
    Forever = 40,
    ForeverPlus = 41,
    ForeverPlusPlus = 42,
}
