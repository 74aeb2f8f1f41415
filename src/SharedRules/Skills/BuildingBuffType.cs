namespace Velmorin.SharedRules.Skills;

/// <summary>What skills raise of a village building.</summary>
public enum BuildingBuffType
{
    Earning = 0,
    HireCost = 1,
    LevelLimit = 2,
}
