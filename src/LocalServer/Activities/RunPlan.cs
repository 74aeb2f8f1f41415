namespace Velmorin.LocalServer;

/// <summary>When the runs of one activity take place: one in each period, counted from the first.</summary>
/// <param name="Length">At most a period, so that two never overlap.</param>
/// <param name="Runs">How many there are; 0 or less for no end.</param>
/// <param name="IsCrossServer">Two game servers compete in it.</param>
public sealed record RunPlan(string Id, DateTime FirstStart, TimeSpan Length, TimeSpan Period, int Runs = 0, bool IsCrossServer = false)
{
    public static readonly TimeSpan Day = TimeSpan.FromDays(1), Week = TimeSpan.FromDays(7);

    /// <summary>Stands for a duration of 0.</summary>
    static readonly TimeSpan ever = TimeSpan.FromDays(36_500);

    /// <summary>What the row says, for a server that opened on that day.</summary>
    public static RunPlan Of(ServerActivitiesConfigData row, DateTime opened)
    {
        var length = row.duration > 0 ? TimeSpan.FromSeconds(row.duration) : ever;
        var plan = row.activityDayType switch
        {
            ActivityDayType.Always => new(row.id, opened, length, length, row.repeat_count),
            ActivityDayType.Date => new(row.id, row.GetStartedTime_DateTimeFormat, length, length, Runs: 1),
            ActivityDayType.Everyday => Returning(opened, Day),
            _ => Returning(ActivityUtils.GetLastWeekdayOnOrBefore(opened, row.dayOfWeek), Week),
        };
        return plan with { IsCrossServer = row.has_cross_server };

        // The first run is the first that was not over when the server opened.
        RunPlan Returning(DateTime day, TimeSpan period)
        {
            var first = new RunPlan(row.id, day + row.StartTime - period, length < period ? length : period, period, row.repeat_count);
            while (first.EndOf(0) <= opened) first = first with { FirstStart = first.StartOf(1) };
            return first;
        }
    }

    public DateTime StartOf(int run) => FirstStart + Period * run;

    public DateTime EndOf(int run) => StartOf(run) + Length;

    /// <summary>Follows from the row and the start alone, so a run keeps it over any restart.</summary>
    public Guid GuidOf(int run) => LoginHelper.StringToGuid($"activity:{Id}:{StartOf(run).ToISOFormat()}");

    /// <summary>How many runs have begun.</summary>
    public int Begun(DateTime now)
    {
        var begun = now < FirstStart ? 0 : (int)((now - FirstStart).Ticks / Period.Ticks) + 1;
        return Runs > 0 ? Math.Min(begun, Runs) : begun;
    }

    /// <summary>The run that is under way, else the next; null after the last.</summary>
    public int? Current(DateTime now)
    {
        var begun = Begun(now);
        return begun > 0 && now < EndOf(begun - 1) ? begun - 1
            : Runs <= 0 || begun < Runs ? begun
            : null;
    }
}
