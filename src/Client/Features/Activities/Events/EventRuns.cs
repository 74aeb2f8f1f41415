namespace Velmorin.Client.Features;

/// <summary>Finds the <see cref="EventRun"/> that a window or a dot is about.</summary>
public static class EventRuns
{
    /// <summary>For a window that was opened with the server's record of the run.</summary>
    public static EventRun RunOf(this GameUi ui, ServerActivityResponseDTO data) =>
        new(data, ui.Player.Table<ServerActivitiesConfigProvider>().activities[data.Id], ui);

    /// <summary>The running one of that name; without a name, of that group. Runs in their claim phase count.</summary>
    public static EventRun? FindRun(this GameUi ui, string? activityName, string? activityGroup = null) =>
        ui.Get<ServerActivities>().GetActivityViaNameOrGroup(activityName, activityGroup) is { } data ? ui.RunOf(data) : null;
}
