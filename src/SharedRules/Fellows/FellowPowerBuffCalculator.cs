namespace Velmorin.SharedRules;

/// <summary>Power of a fellow.</summary>
public sealed class FellowPowerBuffCalculator : StatBuffCalculator<FellowOwnedData>;
