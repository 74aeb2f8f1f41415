namespace Velmorin.Client.Features;

/// <summary>Finds the <see cref="EventRun"/> that a button or a dot is about.</summary>
public static class RunningEvents
{
    /// <summary>The running one of that name; without a name, of that group. Runs in their claim phase count.</summary>
    public static EventRun? FindRun(this GameUi ui, string? activityName, string? activityGroup = null) =>
        ui.Get<ServerActivities>().GetActivityViaNameOrGroup(activityName, activityGroup) is { } data ? ui.RunOf(data) : null;
}
