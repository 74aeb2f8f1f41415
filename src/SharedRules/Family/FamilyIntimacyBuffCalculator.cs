namespace Velmorin.SharedRules;

/// <summary>Intimacy of a family member.</summary>
public sealed class FamilyIntimacyBuffCalculator : StatBuffCalculator<FamilyOwnedData>;
