namespace Velmorin.SharedRules;

/// <summary>A portrait that the player may or may not choose.</summary>
public sealed record PlayerProfileImageData(string IconName, bool IsAvailable);
