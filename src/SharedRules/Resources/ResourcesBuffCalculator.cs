namespace Velmorin.SharedRules;

/// <summary>Amount of a resource gain.</summary>
public sealed class ResourcesBuffCalculator : StatBuffCalculator<ResourcesBuffData>;
