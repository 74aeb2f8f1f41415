namespace Velmorin.SharedRules.Tests;

public sealed class DateTimeUtilsTests
{
    sealed class ShortNames : ILocalization
    {
        public string GetTranslation(string? key) => key switch
        {
            "#time_format_days_short" => "%days%d",
            "#time_format_hours_short" => "%hours%h",
            "#time_format_minutes_short" => "%min%m",
            "#time_format_seconds_short" => "%sec%s",
            _ => key ?? "",
        };

        public bool TryGetTranslation(string? key, out string text, params object[] args) => (text = GetTranslation(key)) != key;
        public string ApplyEndings(string text) => text;
    }

    static DateTime At(string text) => text.ToDateTimeISOFormat();

    [Fact]
    public void Text_is_the_same_in_every_culture()
    {
        var before = CultureInfo.CurrentCulture;
        try
        {
            foreach (var culture in new[] { "", "de-DE", "ar-SA", "th-TH", "fa-IR" })
            {
                CultureInfo.CurrentCulture = new CultureInfo(culture);
                Assert.Equal("2025-03-07 04:05:06", new DateTime(2025, 3, 7, 4, 5, 6).ToISOFormat());
                Assert.Equal(new DateTime(2025, 3, 7, 4, 5, 6), At("2025-03-07 04:05:06"));
            }
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Reading()
    {
        Assert.Equal(new DateTime(2025, 3, 7), At("2025-03-07"));
        Assert.Equal(new DateTime(1990, 1, 1), At(""));
        Assert.Throws<FormatException>(() => At("2025-03"));
        Assert.ThrowsAny<ArgumentException>(() => At("2025-02-30"));
    }

    [Theory]
    [InlineData("2025-03-02 00:00:01", "2025-03-01 23:59:59", true, 18446744073709551615)]
    [InlineData("2025-03-01 23:59:59", "2025-03-01 00:00:00", false, 0)]
    [InlineData("2024-03-01", "2025-01-05", true, 310)]
    public void Days(string newer, string older, bool changed, ulong daysFromNewerToOlder)
    {
        Assert.Equal(changed, DateTimeUtils.IsDayChanged(At(newer), At(older)));
        Assert.Equal(daysFromNewerToOlder, DateTimeUtils.GetCalendarDaysBetween(At(newer), At(older)));
    }

    [Theory]
    [InlineData("2025-03-07 04:05:06", "03-07 04:05")]
    [InlineData("2025-3-7 4:5", "03-07 04:05")]
    [InlineData("2025-12-17", "12-17")]
    [InlineData("", "")]
    public void Short_date(string text, string expected) => Assert.Equal(expected, DateTimeUtils.GetDateTimeForUI_MMdd_HHmm(text));

    [Theory]
    [InlineData(86400 + 300 + 7, "1d  5m")]
    [InlineData(65, "  1m 5s")]
    [InlineData(0, "   ")]
    [InlineData(3599.9996, " 1h  ")]
    public void Durations(double seconds, string expected) =>
        Assert.Equal(expected, DateTimeUtils.GetShortTimeFormatDHMS(new ShortNames(), seconds));

    [Fact]
    public void Durations_with_seconds_and_even_digits() =>
        Assert.Equal("<mspace=0.5em>1</mspace>d   <mspace=0.5em>7</mspace>s",
            DateTimeUtils.GetShortTimeFormatDHMS(new ShortNames(), new TimeSpan(1, 0, 0, 7), true, true));
}
