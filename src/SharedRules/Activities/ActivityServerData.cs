namespace Velmorin.SharedRules;

/// <summary>One running activity. Its times are texts in the profile and are read once.</summary>
public sealed class ActivityServerData
{
    private const int LastYearWithAnEnd = 9998;

    private DateTime? configStartedTime;
    private DateTime? startedTime;
    private DateTime? endTime;

    public string Id = "";

    /// <summary>This run; a new run of the same activity has a new one.</summary>
    public Guid Guid;
    public string ConfigStartedTime = "";
    public string StartedTime = "";
    public string EndTime = "";

    public DateTime GetConfigStartedTime() => configStartedTime ??= ConfigStartedTime.ToDateTimeISOFormat();

    public DateTime GetStartedTime() => startedTime ??= StartedTime.ToDateTimeISOFormat();

    /// <summary>The end; an activity that never ends gives the latest time there is.</summary>
    public DateTime GetEndTime()
    {
        if (endTime is { } known) return known;
        var end = EndTime.ToDateTimeISOFormat();
        endTime = end.Year > LastYearWithAnEnd ? DateTime.MaxValue : end;
        return endTime.Value;
    }

    public void SetEndTime(DateTime end) => (EndTime, endTime) = (end.ToISOFormat(), null);
}
