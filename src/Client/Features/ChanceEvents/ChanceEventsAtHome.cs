namespace Velmorin.Client.Features;

/// <summary>The circle buttons of the chance events that run.</summary>
public sealed class ChanceEventsAtHome(Player player, ServerActivities activities)
{
    /// <summary>Before the name of the event's activity.</summary>
    public const string MicrotransactionPrefix = "home_main_microtrans_event_";

    /// <summary>Before the event's id.</summary>
    public const string OneButtonPrefix = "home_main_event_1button_";

    public HomeButton? MicrotransactionButton(string activityName)
    {
        var row = player.Table<MicrotransactionEventsConfigProvider>().transEvents.Values
            .FirstOrDefault(row => row.activity_name == activityName && Runs(row.activity_name, row.activity_group));
        // WAITS(MicrotransactionEventsWindow): the dot is its MicrotransactionBadges; the tap opens it with the row and its run, if that is still found
        return row is null ? null : new(HasDot: false, () => Task.CompletedTask);
    }

    public HomeButton? OneButtonButton(string id)
    {
        var row = player.Table<Events1ButtonConfigProvider>().events.GetValueOrDefault(int.Parse(id, CultureInfo.InvariantCulture));
        // WAITS(Events1ButtonWindow): LateDot is ShouldShowMainWindowBadge; the tap opens it with the row and its run, if that is still found;
        // Prepare loads it and Events1ButtonGameWindow
        return row is not null && Runs(row.activity_name, row.activity_group) ? new(HasDot: false, () => Task.CompletedTask) : null;
    }

    bool Runs(string name, string group) => activities.GetActivityViaNameOrGroup(name, group) is not null;
}
