namespace Velmorin.SharedRules;

/// <summary>Which events the server runs and has run.</summary>
public interface IServerActivitiesProvider
{
    IServerActivitiesRankingRepositoriesCollection ServerActivitiesRankingRepositoriesCollection { get; }

    /// <summary>
    /// Looks by name, or by group when the name is empty. With an activity to check: whether it is the running one.
    /// </summary>
    bool HasActiveActivityViaNameOrGroup(string serverName, out Guid activityGuid, string? activityName,
        string? activityGroup, Guid? activityToCheck = null);

    bool WasInPastServerActivityName(string serverName, string activityName);

    bool HasActiveActivitySubGroup(string serverName, string subGroup, bool skipActivitiesOnCooldown);

    /// <summary>Null when the list is not available.</summary>
    Task<ServerActivitiesResponseDTO?> GetServerActivities(string serverName);
}
