namespace Velmorin.SharedRules;

/// <summary>Answers the rules from a list of runs: the one that the client loaded, or the server's own.</summary>
public abstract class ServerActivitiesProviderBase : IServerActivitiesProvider
{
    public abstract IServerActivitiesRankingRepositoriesCollection ServerActivitiesRankingRepositoriesCollection { get; }

    public abstract Task<ServerActivitiesResponseDTO?> GetServerActivities(string serverName);

    public bool HasActiveActivityViaNameOrGroup(string serverName, out Guid activityGuid, string? activityName,
        string? activityGroup, Guid? activityToCheck = null)
    {
        var run = ListOf(serverName).ViaNameOrGroup(activityName, activityGroup);
        activityGuid = run?.Guid ?? Guid.Empty;
        return run is not null && (activityToCheck is null || activityToCheck == run.Guid);
    }

    public bool WasInPastServerActivityName(string serverName, string activityName) => ListOf(serverName).WasInPast(activityName);

    public bool HasActiveActivitySubGroup(string serverName, string subGroup, bool skipActivitiesOnCooldown) =>
        ListOf(serverName).ViaSubGroup(subGroup, skipActivitiesOnCooldown) is not null;

    /// <summary>At the time of the rules' clock: while a command runs, that is the command's.</summary>
    protected abstract ServerActivityList ListOf(string serverName);
}
