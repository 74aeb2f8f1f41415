namespace Velmorin.SharedRules;

/// <summary>The grade of an ambassador, ascending.</summary>
public enum Rarity
{
    D = 0,
    C = 1,
    Bm = 2,
    B = 3,
    Bp = 4,
    Am = 5,
    A = 6,
    Ap = 7,
    Sm = 8,
    S = 9,
    Sp = 10,
}
