namespace Velmorin.SharedRules;

public sealed class ServerActivitiesResponseDTO
{
    public List<ServerActivityResponseDTO> Activities = [];
    public List<ServerActivityHistoryDTO> History = [];

    /// <summary>That run, unless it is over.</summary>
    public ServerActivityResponseDTO? FindRun(string id, Guid guid, DateTime now) =>
        Activities.Find(run => run.Id == id && run.Guid == guid && run.FinishedAtDateTime > now);
}

/// <summary>One event that the server runs.</summary>
public sealed class ServerActivityResponseDTO
{
    /// <summary>Its row in the sheet of server activities.</summary>
    public string Id = "";

    /// <summary>This one run of the event, its leaderboards and its record in the profile.</summary>
    public Guid Guid;
    public string ActivityName = "";
    public string StartedAt = "";
    public string FinishedAt = "";

    /// <summary>The game servers that take part; more than one compete with each other.</summary>
    public List<string> Servers = [];

    DateTime? startedAt;
    DateTime? finishedAt;

    public DateTime StartedAtDateTime => startedAt ??= StartedAt.ToDateTimeISOFormat();

    public DateTime FinishedAtDateTime => finishedAt ??= FinishedAt.ToDateTimeISOFormat();

    public override string ToString() => $"{Id},{ActivityName},{StartedAt},{FinishedAt},{string.Join(",", Servers)}";
}

/// <summary>How often an event has been held; a running one counts.</summary>
public sealed class ServerActivityHistoryDTO
{
    public string Id = "";
    public string ActivityName = "";
    public int Count;
    public List<ServerActivityHistoryEventDTO> Events = [];
}

public sealed class ServerActivityHistoryEventDTO
{
    public Guid Guid;
    public string FinishedAt = "";

    DateTime? finishedAt;

    public DateTime FinishedAtDateTime => finishedAt ??= FinishedAt.ToDateTimeISOFormat();
}
