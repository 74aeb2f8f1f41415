namespace Velmorin.SharedRules;

/// <summary>What the server's list of runs says at one moment. Client and server both ask here, so they agree.</summary>
public sealed class ServerActivityList(ServerActivitiesResponseDTO list, ServerActivitiesConfigProvider config, DateTime now)
{
    public IEnumerable<ServerActivityResponseDTO> Running =>
        list.Activities.Where(run => run.StartedAtDateTime < now && now < run.FinishedAtDateTime);

    /// <summary>The latest time there is when nothing is to come.</summary>
    public DateTime FirstStartTime => First(run => run.StartedAtDateTime);

    public DateTime FirstFinishedTime => First(run => run.FinishedAtDateTime);

    /// <summary>When a run starts or ends next.</summary>
    public DateTime NextChange => FirstStartTime < FirstFinishedTime ? FirstStartTime : FirstFinishedTime;

    public ServerActivitiesConfigData? RowOf(ServerActivityResponseDTO run) => config.activities.GetValueOrDefault(run.Id);

    /// <summary>Running or not.</summary>
    public ServerActivityResponseDTO? ViaGuid(Guid guid) => list.Activities.Find(run => run.Guid == guid);

    /// <summary>The running one of that name; without a name, of that group.</summary>
    /// <param name="skipActivitiesOnCooldown">In a group, passes over runs in their claim phase.</param>
    public ServerActivityResponseDTO? ViaNameOrGroup(string? name, string? group, bool skipActivitiesOnCooldown = false) =>
        string.IsNullOrEmpty(name)
            ? Find(row => row.group == group, skipActivitiesOnCooldown)
            : Find(row => row.activity_name == name, skipActivitiesOnCooldown: false);

    public ServerActivityResponseDTO? ViaSubGroup(string subGroup, bool skipActivitiesOnCooldown = false) =>
        Find(row => row.sub_group == subGroup, skipActivitiesOnCooldown);

    public bool IsInClaimPhase(ServerActivityResponseDTO run) => ActivityUtils.IsClaimPhase(run.FinishedAtDateTime, RowOf(run), now);

    /// <summary>Whether a run of it has ended. The history counts a running one too.</summary>
    public bool WasInPast(string activityName) => list.History.Find(held => held.ActivityName == activityName)?.Count switch
    {
        > 1 => true,
        // A run that is only announced is not the one that was held.
        1 => !list.Activities.Exists(run =>
            RowOf(run)?.activity_name == activityName && run.StartedAtDateTime <= now && now < run.FinishedAtDateTime),
        _ => false,
    };

    ServerActivityResponseDTO? Find(Func<ServerActivitiesConfigData, bool> fits, bool skipActivitiesOnCooldown) =>
        Running.FirstOrDefault(run => RowOf(run) is { } row && fits(row) &&
            (!skipActivitiesOnCooldown || ActivityUtils.IsActiveEventPhase(run.FinishedAtDateTime, row, now)));

    DateTime First(Func<ServerActivityResponseDTO, DateTime> time) =>
        list.Activities.Select(time).Where(moment => moment > now).DefaultIfEmpty(DateTime.MaxValue).Min();
}
