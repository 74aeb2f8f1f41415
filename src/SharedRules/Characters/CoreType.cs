namespace Velmorin.SharedRules;

/// <summary>The temperament of a character or a building.</summary>
public enum CoreType
{
    No = 0,
    Diligent = 1,
    Informed = 2,
    Brave = 3,
    Inspiring = 4,
    Unfettered = 5,
}
