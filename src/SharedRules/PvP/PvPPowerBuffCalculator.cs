namespace Velmorin.SharedRules.PvP;

/// <summary>Power of a fellow inside a deck.</summary>
public sealed class PvPPowerBuffCalculator : StatBuffCalculator<PvPDeckAndFellowWrapper>;
