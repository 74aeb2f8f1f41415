namespace Velmorin.Playthrough;

/// <summary>
/// A month of one visit a day, by the rules' commands against the real server and its calendar, without gifts and without money.
/// To read what was reached on which day: <c>dotnet test --project tests/Playthrough --filter-class '*MonthTests' --output Detailed</c>
/// </summary>
public sealed class MonthTests(ITestOutputHelper output) : PlayedGame
{
    const int Days = 30;

    static readonly TimeSpan oneDay = TimeSpan.FromDays(1);

    /// <summary>Dario is the top prize of the first week.</summary>
    static readonly (string What, int From, int To)[] goals =
        [("lantern 6", 2, 6), ("dario", 5, 10), ("quest 59", 4, 10), ("lantern 12", 8, 20), ("building 19", 10, 26)];

    /// <summary>Of the player's own calendar: those that have something to claim.</summary>
    static readonly string[] ownEvents =
        ["daily", "seven_days", "ida_income_quests", "weekly_battle_pass_quests", "harbour_pass", "login_7_days", "login_week"];

    [Fact]
    public void All_lanterns_come_home_and_every_event_is_played_from_its_start_to_its_claim()
    {
        Start();
        var regular = new Regular(this);

        try
        {
            for (var day = 0; day < Days; day++) regular.Visit();
        }
        finally
        {
            output.WriteLine(regular.Diary.Tell(time => $"day {time.Days,2}"));
        }

        var weekly = Player.Table<ServerActivitiesConfigProvider>().activities.Values.Where(row => row.repeat_count == 0 && row.id != "sa_always");
        var events = weekly.Select(row => row.activity_name).Concat(ownEvents);
        Assert.Empty(regular.Diary.Missed(goals, oneDay));
        Assert.Empty(regular.Diary.Missed(events.Select(name => ("claimed " + name, 0, Days)), oneDay));
    }
}
