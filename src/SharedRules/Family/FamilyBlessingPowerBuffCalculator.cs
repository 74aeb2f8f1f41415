namespace Velmorin.SharedRules;

/// <summary>Blessing power of a family member.</summary>
public sealed class FamilyBlessingPowerBuffCalculator : StatBuffCalculator<FamilyOwnedData>;
