namespace Velmorin.SharedRules;

/// <summary>The events that every client starts by its own calendar.</summary>
public sealed class ClientActivitiesConfigProvider : IConfigDataProvider
{
    /// <summary>By their id, in the order of the sheet.</summary>
    public OrderedDictionary<string, ClientActivitiesConfigData> activities = [];

    public override string SheetName => "Activities";

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data)
    {
        activities = data.ById(row => new ClientActivitiesConfigData(row));
    }
}

public sealed class ClientActivitiesConfigData : ActivityConfigData
{
    /// <summary>"Monday:2,3" starts in the second of every three weeks; both are 0 without a cycle.</summary>
    public readonly int numberOfWeek, cycleWeeksLength;

    /// <summary>Runs that began up to this time take over a changed duration. From the year down to the second.</summary>
    public readonly List<int> refresh_end_date_time;

    public ClientActivitiesConfigData(SheetRow row) : base(row)
    {
        duration = row.Int("duration", 0);
        refresh_end_date_time = row.Read<List<int>>("refresh_end_date_time", DateAndTime, []);
        if (start_time.Count == 0) start_time = [0, 0];
        if (activityDayType == ActivityDayType.Dow) (dayOfWeek, numberOfWeek, cycleWeeksLength) = row.Read("start_day_type", Weekday);
    }

    public DateTime GetRefreshEndDateTime => refresh_end_date_time is [var year, var month, var day, var hour, var minute, var second]
        ? new DateTime(year, month, day, hour, minute, second)
        : DateTime.MinValue;

    static (DayOfWeek, int, int) Weekday(string text)
    {
        var parts = text.Split(':');
        var weekday = EnumParser<DayOfWeek>.Convert(parts[0]);
        if (parts.Length == 1) return (weekday, 0, 0);
        return parts[1].Split(',') is [var week, var weeks, ..]
            ? (weekday, Number(week), Number(weeks))
            : throw new FormatException("a cycle is written as weekday:week,weeks");
    }

    static List<int> DateAndTime(string text)
    {
        var time = DateTime.ParseExact(text, "d.M.yyyy'T'H:m:s", CultureInfo.InvariantCulture);
        return [time.Year, time.Month, time.Day, time.Hour, time.Minute, time.Second];
    }
}
