namespace Velmorin.SharedRules;

/// <summary>Aptitude of a fellow.</summary>
public sealed class FellowAptitudeBuffCalculator : StatBuffCalculator<FellowOwnedData>;
