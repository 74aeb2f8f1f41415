namespace Velmorin.SharedRules;

/// <summary>One leaderboard of one event that a command changed.</summary>
public sealed record UpdateRatingData(Guid ActivityGuid, int RatingId);
