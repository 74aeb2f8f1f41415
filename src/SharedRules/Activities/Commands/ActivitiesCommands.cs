/*
 * Holds the data of the commands that start and finish activities or change an end time, with
 * separate types for the client's schedule and the server's events. The types have no logic of
 * their own, and their times travel as text.
 */
namespace Velmorin.SharedRules;

public sealed class ActivityRefreshEndTimeCommand : CommandDataBase
{
    public string Id = "";
    public string EndTime = "";
}

/// <summary>Starts activities of the client's own schedule; the two lists belong together entry by entry.</summary>
public sealed class ClientActivitiesStartCommand : CommandDataBase
{
    public List<Guid> ActivitiesGuids = [];
    public List<ClientActivityStartData> ActivitiesToStart = [];
}

public sealed record ClientActivityStartData(
    string Id, string ActivityName, string ConfigStartTime, string StartTime, string EndTime);

public sealed class ActivitiesFinishCommand : CommandDataBase
{
    public List<string> Ids = [];
}

public sealed class ServerActivitiesStartCommand : CommandDataBase
{
    public List<ServerActivityStartData> ServerActivitiesToStart = [];
}

/// <summary>
/// Brings its own Guid, so these entries need no parallel list, unlike ClientActivityStartData.
/// </summary>
public sealed record ServerActivityStartData(
    string Id, Guid Guid, string ConfigStartTime, string StartTime, string EndTime);

public sealed class ServerActivitiesFinishCommand : CommandDataBase
{
    public List<string> Ids = [];
}
