namespace Velmorin.LocalServer.Tests;

/// <summary>The server is first visited on Wednesday, 2026-03-04, at noon.</summary>
public sealed class ScheduleTests
{
    [Theory]
    [InlineData("Always,,864000,0", "03-04 12:00", "03-03 00:00", "03-13 00:00", 1)]
    [InlineData("Always,,864000,0", "03-13 00:00", "03-13 00:00", "03-23 00:00", 2)]
    [InlineData("Always,,864000,2", "03-23 00:00", null, null, 2)]
    [InlineData("Everyday,22:0,14400,0", "03-05 01:00", "03-04 22:00", "03-05 02:00", 3)]
    [InlineData("Everyday,22:0,14400,0", "03-05 02:00", "03-05 22:00", "03-06 02:00", 3)]
    [InlineData("Everyday,,90000,0", "03-05 00:30", "03-05 00:00", "03-06 00:00", 3)]
    [InlineData("Monday,0:0,259200,0", "03-04 23:59", "03-02 00:00", "03-05 00:00", 1)]
    [InlineData("Monday,0:0,259200,0", "03-05 00:00", "03-09 00:00", "03-12 00:00", 1)]
    [InlineData("Sunday,18:30,172800,0", "04-06 12:00", "04-05 18:30", "04-07 18:30", 6)]
    [InlineData("Friday,0:0,86400,1", "03-04 12:00", "03-06 00:00", "03-07 00:00", 0)]
    [InlineData("Friday,0:0,86400,1", "03-13 12:00", null, null, 1)]
    [InlineData("2026-03-10,6:0,3600,0", "03-04 12:00", "03-10 06:00", "03-10 07:00", 0)]
    [InlineData("2026-03-10,6:0,3600,0", "03-10 07:00", null, null, 1)]
    public void A_run_begins_and_ends_on_time_and_is_the_same_after_a_restart(string rule, string asked, string? start, string? end, int held)
    {
        var rows = new ServerActivitiesConfigProvider().Fill(Sheet.Parse("ServerActivities.csv",
            "start_day_type,start_time,duration,repeat_count,id,activity_name,group,binary_unlock_type,binary_unlock_value," +
            $"binary_unlock_modulation,server_lifetime,claim_rewards_duration,has_cross_server,stay_server_live,resources_to_clear\n{rule},a,fair,g"));
        var sheets = new ConfigService([.. TestServer.Sheets.Tables.Where(table => table is not ServerActivitiesConfigProvider), rows]);
        using var server = new TestServer(options => options with { Sheets = () => sheets });
        var player = server.NewPlayer();
        List(player);

        server.Clock.Advance(Time(asked).ToDateTimeISOFormat() - server.Now);
        var list = List(player);

        Assert.Equal((Time(start), Time(end)), (list.Activities.SingleOrDefault()?.StartedAt, list.Activities.SingleOrDefault()?.FinishedAt));
        Assert.Equal(held, list.History.SingleOrDefault()?.Count ?? 0);
        server.Restart();
        Assert.Equal(RulesJson.Write(list), RulesJson.Write(List(server.Again(player))));

        static string? Time(string? text) => text is null ? null : $"2026-{text}:00";
    }

    [Fact]
    public void A_test_server_runs_all_events_at_once_for_good()
    {
        using var server = new TestServer();
        server.Server.Feature<ActivitySchedule>().RunAllAtOnce();
        server.Restart();
        var player = server.NewPlayer();
        var rows = player.Config<ServerActivitiesConfigProvider>();

        Assert.Equal(rows.activities.Keys, Now().Running.Select(run => run.Id));
        Assert.All(Now().Running, run => Assert.Equal(rows.activities[run.Id].has_cross_server ? ["EUR-1", "AME-1"] : ["EUR-1"], run.Servers));
        var claiming = Now().Running.Count(Now().IsInClaimPhase);
        server.Clock.Advance(TimeSpan.FromMinutes(11));
        Assert.Equal(claiming + 1, Now().Running.Count(Now().IsInClaimPhase));
        server.Clock.Advance(TimeSpan.FromDays(70));
        Assert.Equal(rows.activities.Count - 1, Now().Running.Count());

        ServerActivityList Now() => new(List(player), rows, server.Now);
    }

    static ServerActivitiesResponseDTO List(ScriptedPlayer player) => player.Get<ServerActivitiesResponseDTO>(ActivitiesPaths.Activities);
}
