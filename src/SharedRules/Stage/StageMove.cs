namespace Velmorin.SharedRules;

/// <summary>What one move along a stage costs and brings.</summary>
/// <param name="Price">Gold.</param>
/// <param name="Experience">For the fellows, with the bonus.</param>
/// <param name="HasBonus">Whether the movement bonus multiplies the experience.</param>
/// <param name="Event">What the ship meets; null for nothing.</param>
/// <param name="IsEventDrawn">False for an event that always comes at this place.</param>
public sealed record StageMove(ulong Price, ulong Experience, ulong Fame, bool HasBonus, StageRandomEventsConfigData? Event, bool IsEventDrawn);
