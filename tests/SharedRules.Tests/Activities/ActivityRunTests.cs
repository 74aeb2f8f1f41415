/*
 * Checks the life of an activity's run in the profile: its start, its recorded times, its end and
 * what happens to its coins. DualRun's helpers start and finish runs in the normal way, and
 * commands are built by hand where a wrong or late one must be refused. A server's activity must
 * also be in the list of events, which the tests edit through ChangeEvents. Letters stands in for
 * the inbox, so that rewards sent by letter can be read back.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ActivityRunTests
{
    [Fact]
    public void A_run_begins_and_ends_without_its_coins_and_is_counted()
    {
        // Coins held before the start are cleared too, and both clearings count as spent: 40 at
        // the start and 25 at the end give the 65 below.
        var run = new DualRun().Give("coin_7d", 40).StartActivity("seven_days");
        Assert.Equal(0UL, run.Profile.Resources.Resources["coin_7d"]);

        // The command is built by hand because StartActivity would end the earlier run first and
        // never meet this refusal.
        run.Give("coin_7d", 25).AssertRefused(new ClientActivitiesStartCommand
        {
            ActivitiesGuids = [Guid.Empty],
            ActivitiesToStart = [new("1", "seven_days", "", "", "")],
        }, "already running");
        run.FinishActivity("seven_days").FinishActivity("seven_days").AssertEqual();

        Assert.Equal((0UL, 65UL), (run.Profile.Resources.Resources["coin_7d"], run.Profile.Statistic.ResourceSpent["coin_7d"]));
        Assert.Equal(2, run.Profile.ActivitiesData.ActivityHistory["1"].RepeatedCount);
        Assert.Null(run.RunOf("seven_days"));
    }

    [Fact]
    public void A_run_has_the_times_of_the_calendar_whatever_the_client_says()
    {
        var run = new DualRun().StartActivity("sa_always");
        // Keeps the listed entry, because the list is emptied below and the same entry has to go
        // back in.
        var listed = run.Events.List.Activities.Single();
        var end = listed.FinishedAt;

        run.AssertRefused(new ServerActivitiesFinishCommand { Ids = ["sa_always"] }, "is not over");
        // Once the entry is gone from the list, the run may finish early. A new start then needs
        // both a listed entry and its exact guid, so it is refused first for the missing entry and
        // then for the empty guid.
        run.ChangeEvents(events => events.List.Activities.Clear()).Run(new ServerActivitiesFinishCommand { Ids = ["sa_always"] })
            .AssertRefused(Start(listed.Guid), "no run").ChangeEvents(events => events.List.Activities.Add(listed)).AssertRefused(Start(Guid.Empty), "no run")
            .Run(Start(listed.Guid), new ClientActivitiesStartCommand
            {
                ActivitiesGuids = [Guid.Empty],
                ActivitiesToStart = [new("daily", "daily", "soon", "soon", "2026-03-04 12:00:01")],
            }).AssertEqual();

        // The daily run ends at the next midnight, although the command asked for one second after
        // noon.
        Assert.Equal((end, "2026-03-05 00:00:00"), (run.RunOf("sa_always")!.EndTime, run.RunOf("daily")!.EndTime));

        // The word "soon" is no date, so the right end can't have come from the command.
        static ServerActivitiesStartCommand Start(Guid guid) => new() { ServerActivitiesToStart = [new("sa_always", guid, "soon", "soon", "soon")] };
    }

    [Fact]
    public void What_is_left_over_comes_back_once_by_letter()
    {
        var inbox = new Letters();
        // The empty part between the commas must be skipped when the cell is read, and bp_points
        // has a rate but is not held, so it adds no gold.
        var sheet = ActivitySheets.Server("resources_to_convert=coin_7d=gems:5,,bp_points=gold:1 resources_to_clear=coin_7d");
        var run = new DualRun(stores: new RulesStores { InboxRewards = inbox }, content: TestContent.With(sheet));

        // Coins are given after the start, which would have cleared them; 7 coins at 5 gems each
        // make the 35 in the letter.
        run.StartActivity("a").Give("coin_7d", 7).FinishActivity("a").AssertEqual();

        Assert.Equal(["#inbox_activity_resources_convert_title System resource,gems,35"], inbox.Sent);
        Assert.Equal(0UL, run.Profile.Resources.Resources["coin_7d"]);
    }

    [Fact]
    public void A_refreshed_end_is_kept_in_the_form_of_the_record()
    {
        // The month comes first in this text, so 01/02 is 2 January, and the record keeps it with
        // the year in front.
        var run = new DualRun().StartActivity("daily").Run(new ActivityRefreshEndTimeCommand { Id = "daily", EndTime = "01/02/2027 18:00:00" });

        Assert.Equal(("2027-01-02 18:00:00", new DateTime(2027, 1, 2, 18, 0, 0)), (run.RunOf("daily")!.EndTime, run.RunOf("daily")!.GetEndTime()));
        run.AssertRefused(new ActivityRefreshEndTimeCommand { Id = "always", EndTime = "01/02/2027 18:00:00" }, "is not running");
    }

    sealed class Letters : IInboxRewardsRepositoriesCollection
    {
        public List<string> Sent { get; } = [];

        public Task CreateRewardForPlayerAsync(Guid playerId, string serverName, string title, string description, string type,
            List<RewardBase> rewards, bool skipCheckLimit)
        {
            Sent.Add($"{title} {type} {string.Join(';', rewards)}");
            return Task.CompletedTask;
        }

        /// <summary>
        /// The reading methods throw, so a finish that touched them would not go unnoticed.
        /// </summary>
        public Task<List<RewardBase>> GetPlayerRewardsToClaimAsync(Guid playerId, string serverName) => throw new NotSupportedException();
        public Task<List<RewardBase>> GetRewardsToClaimByIdsAsync(List<Guid> ids, Guid playerId, string server) => throw new NotSupportedException();
        public Task CollectMultipleRewardsAsync(List<Guid> rewardIds, Guid playerId, string serverName) => throw new NotSupportedException();
    }
}
