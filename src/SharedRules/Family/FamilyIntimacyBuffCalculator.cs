namespace Velmorin.SharedRules.Family;

/// <summary>Intimacy of a family member.</summary>
public sealed class FamilyIntimacyBuffCalculator : StatBuffCalculator<FamilyOwnedData>;
