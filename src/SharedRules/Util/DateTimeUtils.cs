namespace Velmorin.SharedRules;

/// <summary>The date-time text of profiles, commands and sheets, UTC by convention.</summary>
public static class DateTimeUtils
{
    public const string Format = "yyyy-MM-dd HH:mm:ss";

    const string NoDate = "1990-01-01 00:00:00";

    public static string ToISOFormat(this DateTime dateTime) => dateTime.ToString(Format, CultureInfo.InvariantCulture);

    /// <summary>An empty text is the first moment of 1990, a text without a time midnight.</summary>
    public static DateTime ToDateTimeISOFormat(this string? text)
    {
        var (date, time) = Split(string.IsNullOrEmpty(text) ? NoDate : text);
        var (year, month, day) = (Number(date, 0), Number(date, 1), Number(date, 2));
        return time is null
            ? new DateTime(year, month, day)
            : new DateTime(year, month, day, Number(time, 0), Number(time, 1), Number(time, 2));
    }

    /// <summary>Whether a new day has begun. Year, month and day are compared one by one, so an earlier moment can count too.</summary>
    public static bool IsDayChanged(DateTime newDateTime, DateTime previousDateTime) =>
        previousDateTime.Year < newDateTime.Year
        || previousDateTime.Month < newDateTime.Month
        || previousDateTime.Day < newDateTime.Day;

    /// <summary>Wraps around when the second date is the earlier one.</summary>
    public static ulong GetCalendarDaysBetween(DateTime first, DateTime second) =>
        unchecked((ulong)(long)(second.Date - first.Date).Days);

    /// <summary>Without a date there is nothing to show.</summary>
    public static string GetDateTimeForUI_MMdd_HHmm(string text)
    {
        if (text.Length == 0) return "";
        var (date, time) = Split(text);
        var day = $"{TwoDigits(date, 1)}-{TwoDigits(date, 2)}";
        return time is null ? day : $"{day} {TwoDigits(time, 0)}:{TwoDigits(time, 1)}";
    }

    /// <summary>Days, hours and minutes; the seconds only when there are no days, or when asked for.</summary>
    public static string GetShortTimeFormatDHMS(ILocalization localization, TimeSpan duration,
        bool showSecondsAnywayWhenHaveDays = false, bool monospaceDigits = false)
    {
        var days = Part(duration.Days, "#time_format_days_short", "%days%");
        var hours = Part(duration.Hours, "#time_format_hours_short", "%hours%");
        var minutes = Part(duration.Minutes, "#time_format_minutes_short", "%min%");
        var text = $"{days} {hours} {minutes}";
        return days.Length == 0 || showSecondsAnywayWhenHaveDays
            ? $"{text} {Part(duration.Seconds, "#time_format_seconds_short", "%sec%")}"
            : text;

        string Part(int number, string key, string place) => number < 1
            ? ""
            : localization.GetTranslation(key).Replace(place, GetStringDigits(number, monospaceDigits), StringComparison.Ordinal);
    }

    public static string GetShortTimeFormatDHMS(ILocalization localization, double seconds) =>
        GetShortTimeFormatDHMS(localization, TimeSpan.FromMilliseconds(Math.Round(seconds * 1000, MidpointRounding.AwayFromZero)));

    public static string GetStringDigits(int number, bool monospace)
    {
        var digits = number.ToString(CultureInfo.InvariantCulture);
        return monospace ? $"<mspace=0.5em>{digits}</mspace>" : digits;
    }

    static (string[] Date, string[]? Time) Split(string text)
    {
        var parts = text.Split(' ');
        return (parts[0].Split('-'), parts.Length > 1 ? parts[1].Split(':') : null);
    }

    static int Number(string[] pieces, int place) =>
        int.TryParse(pieces.ElementAtOrDefault(place), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{string.Join(' ', pieces)}\" is no part of a date-time of the form {NoDate}");

    static string TwoDigits(string[] pieces, int place) => Number(pieces, place).ToString("00", CultureInfo.InvariantCulture);
}
