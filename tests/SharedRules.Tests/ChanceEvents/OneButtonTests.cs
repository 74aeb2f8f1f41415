namespace Velmorin.SharedRules.Tests;

public sealed class OneButtonTests
{
    const string Ticket = "1button_ticket";

    [Fact]
    public void A_thousand_plays_give_what_they_show_and_count_for_the_leaderboard()
    {
        var run = new DualRun().StartActivity("1button_sample").Give(Ticket, 1004);
        var gacha = run.Rules.Config<GachaConfigProvider>(run.Profile).gachas[Ticket];
        var before = RulesJson.Copy(run.Profile.Resources.Resources);
        var shown = new List<RewardBase>();

        while (GachaUtils.HasResourcesToGacha(1, run.Profile, Ticket, run.Rules))
        {
            var count = Events1ButtonUtilsShared.GetPlaysAtOnce(run.Profile, gacha, run.Rules);
            shown.AddRange(Events1ButtonUtilsShared.PreviewPlay(run.Profile, gacha, count, run.Rules));
            // A play that is refused costs no ticket: without this the loop would never end.
            Assert.InRange(shown.Count, 1, 2000);
            run.Run(new GachaCommand { Id = Ticket, Count = count }, new GachaApplyGuaranteedRewardCommand { Id = Ticket, Count = (ulong)count });
        }

        run.AssertEqual();
        Assert.All(RewardBase.CombineRewards(shown), total =>
            Assert.Equal(before.GetValueOrDefault(total.RewardId) + ulong.Parse(total.RewardValue), run.Profile.Resources.Resources[total.RewardId]));
        Assert.All(gacha.rewards, line => EventSample.AssertShare(line.chance / 10_000f, shown.Count(reward => reward == line.rewards[0]), 1004));
        Assert.Equal(10_040, run.Events.Reports.GroupBy(report => report.RatingId).First().Sum(report => report.Value));
    }

    [Theory]
    [InlineData("short long", 0, "short")]
    [InlineData("short long", 100, "long")]
    [InlineData("short long", 200, "long")]
    [InlineData("short", 100, "short")]
    [InlineData("long own", 0, "own")]
    [InlineData("", 0, null)]
    public void The_current_event_is_the_players_own_then_one_that_is_still_played(string running, int seconds, string? current)
    {
        var client = ActivitySheets.Client("id=own activity_name=own");
        var server = ActivitySheets.Server("id=a activity_name=short duration=100 claim_rewards_duration=50",
            "id=b activity_name=long duration=220 claim_rewards_duration=50");
        var events = ActivitySheets.Table<Events1ButtonConfigProvider>(
            "id= activity_name= activity_group= supplies_visual_group= shop_visual_group= resource_id= supplies_ids= gacha_id= spine_name= icon_name= bg_name=",
            "id=1 activity_name=short", "id=2 activity_name=long", "id=3 activity_name=own");
        var run = new DualRun(content: TestContent.With(client, server));
        foreach (var name in running.Split(' ', StringSplitOptions.RemoveEmptyEntries)) run.StartActivity(name);

        var found = Events1ButtonUtilsShared.GetActiveOneButtonEvent(run.Profile, client, server, events, RulesClock.TimeOfDay.AddSeconds(seconds));

        Assert.Equal(current, found?.activity_name);
    }
}
