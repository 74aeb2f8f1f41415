namespace Velmorin.SharedRules.Tests;

public sealed class ActivityRunTests
{
    [Fact]
    public void A_run_begins_and_ends_without_its_coins_and_is_counted()
    {
        var run = new DualRun().Give("coin_7d", 40).StartActivity("seven_days");
        Assert.Equal(0UL, run.Profile.Resources.Resources["coin_7d"]);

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
    public void A_time_that_cannot_be_read_never_gets_into_the_profile() => new DualRun().AssertRefused(
        new ServerActivitiesStartCommand { ServerActivitiesToStart = [new("sa_always", Guid.Empty, "", "", "soon")] }, "no part of a date-time");

    [Fact]
    public void What_is_left_over_comes_back_once_by_letter()
    {
        var inbox = new Letters();
        var sheet = ActivitySheets.Server("resources_to_convert=coin_7d=gems:5,,bp_points=gold:1 resources_to_clear=coin_7d");
        var run = new DualRun(stores: new RulesStores { InboxRewards = inbox }, content: TestContent.With(sheet));

        run.StartActivity("a").Give("coin_7d", 7).FinishActivity("a").AssertEqual();

        Assert.Equal(["#inbox_activity_resources_convert_title System resource,gems,35"], inbox.Sent);
        Assert.Equal(0UL, run.Profile.Resources.Resources["coin_7d"]);
    }

    [Fact]
    public void A_refreshed_end_is_kept_in_the_form_of_the_record()
    {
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

        public Task<List<RewardBase>> GetPlayerRewardsToClaimAsync(Guid playerId, string serverName) => throw new NotSupportedException();
        public Task<List<RewardBase>> GetRewardsToClaimByIdsAsync(List<Guid> ids, Guid playerId, string server) => throw new NotSupportedException();
        public Task CollectMultipleRewardsAsync(List<Guid> rewardIds, Guid playerId, string serverName) => throw new NotSupportedException();
    }
}
