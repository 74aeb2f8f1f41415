namespace Velmorin.SharedRules;

/// <summary>Where the client asks the server about its events.</summary>
public static class ActivitiesPaths
{
    public const string Activities = "ServerActivities/activities";

    /// <summary>Followed by the run's Guid.</summary>
    public const string Top = "ServerActivities/top/";

    public static string TopOf(Guid activityGuid, int ratingId, string configsHash) =>
        FormattableString.Invariant($"{Top}{activityGuid}?ratingId={ratingId}&configsHash={configsHash}");
}
