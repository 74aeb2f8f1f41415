namespace Velmorin.Client.Features;

/// <summary>What features ask about activities, whichever calendar they are of. The server's comes first.</summary>
public sealed class Activities(Player player, ClientActivities client, ServerActivities server)
{
    ServerActivities Server => server.Initialized ? server : throw new InvalidOperationException("Server activities not initialized");

    ActivitiesServerData Runs => player.Profile.ActivitiesData;

    /// <summary>The group counts only without a name. With a Guid to check: whether that is the running one.</summary>
    public bool HasActiveActivityViaNameOrGroup(out Guid guid, string? activityName, string? activityGroup = null, Guid? guidToCheck = null) =>
        Server.HasActiveActivityViaNameOrGroup("", out guid, activityName, activityGroup, guidToCheck) ||
        client.HasActiveActivity(activityName, out guid, guidToCheck);

    public string? GetActiveActivityNameViaGroup(string activityGroup, bool skipActivitiesOnCooldown = false)
    {
        var list = server.List;
        return list.ViaNameOrGroup(null, activityGroup, skipActivitiesOnCooldown) is { } run ? list.RowOf(run)!.activity_name : null;
    }

    /// <summary>The earliest time there is when it doesn't run.</summary>
    public DateTime GetActivityFinishTime(string? activityName, string? activityGroup = null, Guid? guid = null)
    {
        if (guid is { } given)
        {
            return Runs.GetActiveClientActivityByGuid(given, out var run) || Runs.GetActiveServerActivityByGuid(given, out run)
                ? run.GetEndTime()
                : DateTime.MinValue;
        }
        return server.GetActivityViaNameOrGroup(activityName, activityGroup)?.FinishedAtDateTime
            ?? client.GetActiveActivity(activityName)?.GetEndTime()
            ?? DateTime.MinValue;
    }

    /// <summary>Whether it is in its claim phase: play has stopped, and rewards are collected.</summary>
    public bool IsActivityOnCooldown(string activityName, DateTime now)
    {
        var list = server.List;
        return list.ViaNameOrGroup(activityName, null) is { } run && ActivityUtils.IsClaimPhase(run.FinishedAtDateTime, list.RowOf(run), now);
    }
}
