namespace Velmorin.SharedRules;

/// <summary>Gold a second of a graduated ambassador.</summary>
public sealed class AmbassadorBuffCalculator : StatBuffCalculator<AmbassadorServerData>;
