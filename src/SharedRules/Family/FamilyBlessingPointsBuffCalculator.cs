namespace Velmorin.SharedRules;

/// <summary>Blessing points of a family member.</summary>
public sealed class FamilyBlessingPointsBuffCalculator : StatBuffCalculator<FamilyOwnedData>;
