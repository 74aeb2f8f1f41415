namespace Velmorin.Client.Ui;

/// <summary>Makes the <see cref="EventRun"/> that a window is about.</summary>
public static class EventRuns
{
    /// <summary>For a window that was opened with the server's record of the run.</summary>
    public static EventRun RunOf(this GameUi ui, ServerActivityResponseDTO data) =>
        new(data, ui.Player.Table<ServerActivitiesConfigProvider>().activities[data.Id], ui);
}
