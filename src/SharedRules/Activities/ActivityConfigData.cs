namespace Velmorin.SharedRules;

/// <summary>What the rows of the client's and of the server's calendar have in common.</summary>
public abstract class ActivityConfigData
{
    const int DateLength = 10;

    public readonly string id;
    public readonly string activity_name;
    public readonly string sub_group;

    /// <summary>How many runs there are; 0 or less for no limit.</summary>
    public readonly int repeat_count;

    /// <summary>"Always", "Everyday", a date or a weekday.</summary>
    public readonly string start_day_type;
    public readonly ActivityDayType activityDayType;
    public DayOfWeek dayOfWeek;

    /// <summary>Hour and minute.</summary>
    public List<int> start_time;

    /// <summary>Of one run, in seconds.</summary>
    public int duration;

    /// <summary>Emptied when a run starts and when it ends.</summary>
    public readonly List<string> resources_to_clear;

    /// <summary>Exchanged when a run ends.</summary>
    public readonly List<ResourceConvertData> resources_to_convert;
    public readonly BinaryQuest binaryUnlockData;

    protected ActivityConfigData(SheetRow row)
    {
        id = row.Text("id");
        binaryUnlockData = row.Unlock();
        activity_name = row.Text("activity_name");
        sub_group = row.OptionalText("sub_group");
        repeat_count = row.Int("repeat_count");
        start_day_type = row.Text("start_day_type");
        activityDayType = DayType(start_day_type);
        start_time = row.Read<List<int>>("start_time", HourAndMinute, []);
        resources_to_clear = row.TextList("resources_to_clear");
        resources_to_convert = row.OptionalRead("resources_to_convert", ResourceConvertData.ParseList, []);
    }

    public TimeSpan StartTime => start_time is [var hour, var minute] ? new TimeSpan(hour, minute, 0) : TimeSpan.Zero;

    /// <summary>The start of a row that names a date.</summary>
    public DateTime GetStartedTime_DateTimeFormat => activityDayType == ActivityDayType.Date
        ? start_day_type.ToDateTimeISOFormat() + StartTime
        : throw new NotSupportedException($"GetStartedTime_DateTimeFormat is not supported for {activityDayType}, id:{id}");

    public DateTime GetFinishTime_DateTimeFormat => EndOfRun(GetStartedTime_DateTimeFormat);

    /// <summary>Without a duration a run never ends.</summary>
    public DateTime EndOfRun(DateTime start) => duration < 1 ? DateTime.MaxValue : start.AddSeconds(duration);

    protected static int Number(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    static ActivityDayType DayType(string text) =>
        text.Equals("Always", StringComparison.OrdinalIgnoreCase) ? ActivityDayType.Always
        : text.Equals("Everyday", StringComparison.OrdinalIgnoreCase) ? ActivityDayType.Everyday
        : text.Length == DateLength && text.Contains('-') ? ActivityDayType.Date
        : ActivityDayType.Dow;

    static List<int> HourAndMinute(string text) => text.Split(':') is [var hour, var minute, ..]
        ? [Number(hour), Number(minute)]
        : throw new FormatException("a start time is written as hour:minute");
}

public enum ActivityDayType
{
    Always = 0,
    Date = 1,

    /// <summary>A day of the week.</summary>
    Dow = 2,
    Everyday = 3,
}

/// <summary>What is left of an event's resource becomes another: "coin=gems:5" gives five gems for each coin.</summary>
public sealed record ResourceConvertData(string source, string target, ulong rate)
{
    public static List<ResourceConvertData> ParseList(string text) =>
        text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Parse).ToList();

    static ResourceConvertData Parse(string entry) =>
        entry.Split('=') is [var source, var result, ..] && result.Split(':') is [var target, var rate, ..]
            ? new(source.Trim(), target.Trim(), ulong.Parse(rate, NumberStyles.Integer, CultureInfo.InvariantCulture))
            : throw new FormatException("a conversion is written as source=target:rate");
}
