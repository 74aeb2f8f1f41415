namespace Velmorin.Client.Features;

/// <summary>A feature that keeps something for as long as an activity runs. It is told right after the command ran.</summary>
public interface IClientActivity
{
    /// <summary>Only of the client's own calendar.</summary>
    void ActivitiesStartedEvent(IReadOnlyList<ClientActivityStartData> activities);

    /// <param name="ids">Of the rows, in the sheet of the one calendar or of the other.</param>
    void ActivitiesFinishedEvent(IReadOnlyList<string> ids, bool isServerActivity);

    void ActivityToRefreshEndDateTimeEvent(ActivityRefreshEndTimeCommand command)
    {
    }
}
