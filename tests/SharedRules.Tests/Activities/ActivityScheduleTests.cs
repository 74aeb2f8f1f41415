/*
 * Checks when an activity is due, how long it lasts and in which phase a listed run is. The first
 * tests pass a sheet row and a moment to ActivityUtils.ShouldStart and compare the answer with the
 * start and end it gives out. The later ones build a ServerActivityList from a response, a sheet
 * and a fixed time, and ask it for runs by name, group, subgroup or history. Many rows sit right
 * on a boundary, because that is where a changed comparison shows.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ActivityScheduleTests
{
    /// <summary>
    /// Four hours from 22:00 cross midnight, so at 01:00 the run in progress is the one that began
    /// the day before.
    /// </summary>
    const string Night = "start_day_type=everyDAY start_time=22:00 duration=14400";
    /// <summary>
    /// The numbers choose a week within a cycle: with 1,2 Monday 6 January is due and 13 January is
    /// not, while 2,2 picks the 13th. Each run lasts three days.
    /// </summary>
    const string Fortnight = "start_day_type=Monday:1,2 start_time=10:00 duration=259200";
    /// <summary>
    /// A plain weekday covers its day from midnight, so the rows expect 00:00 in spite of the
    /// start_time of 10:00.
    /// </summary>
    const string Friday = "start_day_type=friday start_time=10:00 duration=86400";

    /// <summary>
    /// The end is exclusive: a run that ends at 06:31 is no longer due at 06:31. A fixed date is
    /// reported even weeks ahead, and a row without a duration that is always on ends in the year
    /// 9999.
    /// </summary>
    [Theory]
    [InlineData("start_day_type=ALWAYS duration=3600", "2025-01-06 11:00", "2025-01-06 11:00", "2025-01-06 12:00")]
    [InlineData("start_day_type=Always", "2025-01-06 11:00", "2025-01-06 11:00", "9999-12-31 23:59")]
    [InlineData("start_day_type=2025-02-01 start_time=6:30 duration=60", "2025-01-06 11:00", "2025-02-01 06:30", "2025-02-01 06:31")]
    [InlineData("start_day_type=2025-02-01 start_time=6:30 duration=60", "2025-02-01 06:31", null, null)]
    [InlineData(Friday, "2025-01-10 00:00", "2025-01-10 00:00", "2025-01-11 00:00")]
    [InlineData(Friday, "2025-01-11 00:00", null, null)]
    [InlineData(Fortnight, "2025-01-06 11:00", "2025-01-06 10:00", "2025-01-09 10:00")]
    [InlineData(Fortnight, "2025-01-06 09:00", null, null)]
    [InlineData(Fortnight, "2025-01-13 11:00", null, null)]
    [InlineData("start_day_type=Monday:2,2 duration=864000", "2025-01-21 11:00", "2025-01-13 00:00", "2025-01-23 00:00")]
    [InlineData(Night, "2025-01-06 21:59", null, null)]
    [InlineData(Night, "2025-01-06 23:00", "2025-01-06 22:00", "2025-01-07 02:00")]
    [InlineData(Night, "2025-01-07 01:00", "2025-01-06 22:00", "2025-01-07 02:00")]
    [InlineData(Night, "2025-01-07 02:00", null, null)]
    [InlineData("binary_unlock_type=reach_rank_total binary_unlock_value=2", "2025-01-06 11:00", null, null)]
    public void A_row_says_when_its_run_is(string row, string now, string? start, string? end)
    {
        var run = new DualRun();

        var starts = ActivityUtils.ShouldStart(run.Profile, ActivitySheets.Client(row).activities["a"], run.Rules.QuestProgressController,
            (now + ":00").ToDateTimeISOFormat(), out var startText, out var endText);

        // Both texts must be null when nothing is due. The cut at 16 characters drops the seconds,
        // which the rows leave out.
        Assert.Equal((start is not null, start, end), (starts, startText?[..16], endText?[..16]));
    }

    [Fact]
    public void An_activity_starts_as_often_as_its_row_allows_and_never_twice_at_once()
    {
        var sheet = ActivitySheets.Client("repeat_count=2 duration=60");
        var run = new DualRun(content: TestContent.With(sheet));

        // Not due while it runs, due again after the first of two runs, and used up after the
        // second.
        Assert.False(IsDue(run.StartActivity("a")));
        Assert.True(IsDue(run.FinishActivity("a")));
        Assert.False(IsDue(run.StartActivity("a").FinishActivity("a")));

        bool IsDue(DualRun player) =>
            ActivityUtils.ShouldStart(player.Profile, sheet.activities["a"], player.Rules.QuestProgressController, RulesClock.TimeOfDay, out _, out _);
    }

    [Theory]
    [InlineData("start_day_type=Someday")]
    [InlineData("start_day_type=Monday:1")]
    [InlineData("start_time=10")]
    [InlineData("refresh_end_date_time=2025-12-31")]
    [InlineData("resources_to_convert=x=y")]
    public void A_cell_that_makes_no_sense_fails_the_sheet(string row) =>
        Assert.Contains("column " + row.Split('=')[0], Assert.Throws<SheetException>(() => ActivitySheets.Client(row)).Message);

    [Theory]
    [InlineData(7200, false, false, false)]
    [InlineData(3601, true, true, false)]
    [InlineData(3600, true, false, false)]
    [InlineData(3599, true, false, true)]
    [InlineData(0, false, false, false)]
    public void A_run_is_played_and_then_claimed(int secondsLeft, bool runs, bool isPlayed, bool isClaimed)
    {
        // The run lasts two hours and its last hour is for claims. The exact start, 7200 seconds
        // before the end, does not count as running yet, and with exactly 3600 left it is neither
        // played nor claimed.
        var run = new ServerActivityResponseDTO { Id = "a", StartedAt = "2026-03-04 10:00:00", FinishedAt = "2026-03-04 12:00:00" };
        // The first entry has no row in the sheet, and the lookups must get past it to the run
        // behind it.
        var list = new ServerActivityList(new() { Activities = [new() { Id = "no_row", FinishedAt = "2030-01-01" }, run] },
            ActivitySheets.Server("sub_group=s claim_rewards_duration=3600"), run.FinishedAtDateTime.AddSeconds(-secondsLeft));

        // A match by name still finds the run in its claim phase although cooldown is skipped;
        // matches by group or subgroup do not. An empty or null name falls through to the group.
        Assert.Equal(runs, list.ViaNameOrGroup("a", "another group", skipActivitiesOnCooldown: true) == run);
        Assert.Equal(runs, list.ViaNameOrGroup("", "g") == run);
        Assert.Equal(isPlayed, list.ViaNameOrGroup(null, "g", skipActivitiesOnCooldown: true) == run);
        Assert.Equal(isPlayed, list.ViaSubGroup("s", skipActivitiesOnCooldown: true) == run);
        Assert.Equal(isClaimed, list.IsInClaimPhase(run));
    }

    [Theory]
    [InlineData(0, "2026-03-05", false)]
    [InlineData(1, "2026-03-03", false)]
    [InlineData(1, "2026-03-05", true)]
    [InlineData(2, "2026-03-03", true)]
    public void An_activity_was_held_when_a_run_of_it_has_ended(int count, string listedStart, bool was)
    {
        var answer = new ServerActivitiesResponseDTO
        {
            Activities = [new() { Id = "a", StartedAt = listedStart, FinishedAt = "2026-03-06" }],
            History = [new() { ActivityName = "a", Count = count }],
        };

        // The history count includes a run that has begun. With a count of 1 and a start on 3
        // March, that one is still going on 4 March, so none has ended; a count of 2 leaves one
        // that has.
        Assert.Equal(was, new ServerActivityList(answer, ActivitySheets.Server(""), new DateTime(2026, 3, 4)).WasInPast("a"));
    }
}
