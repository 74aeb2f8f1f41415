namespace Velmorin.SharedRules;

/// <summary>What one level adds to each kind of buff.</summary>
public readonly record struct StatsBuff(double BMult, double Add, double FMult);
