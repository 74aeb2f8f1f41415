/*
 * Checks how quests tied to an activity are started, progressed, claimed and removed. The command
 * tests share one static set of sheets, while Fair gives each of them its own player, with the
 * activity running first and its quests started second. Hire then puts progress straight into the
 * profile, and Claim builds the command to be judged. Expected values follow from the sheet rows,
 * so changing a row shifts the sums in several tests.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ActivityQuestTests
{
    /// <summary>
    /// The goal is 10 hires and the reward 3 gems, so a sum of gems divided by 3 is the number of
    /// goals paid.
    /// </summary>
    const string Usual = "id=1 activity_name=fair activity_group= quest_type=hire_employees quest_value=10 modulation= rep_limit= " +
        "binary_unlock_type= binary_unlock_value= binary_unlock_modulation= reward_type=resource reward_id=gems reward_value=3";

    /// <summary>
    /// Quest 3 hangs on the group alone, 5 waits for rank 2 and 6 belongs to another activity. The
    /// two ratings share group and resource and differ in server type, so a report shows which one
    /// was picked.
    /// </summary>
    static readonly ConfigService content = TestContent.With(
        ActivitySheets.Server("id=f activity_name=fair group=fairs", "id=r activity_name=race group=races"),
        ActivitySheets.Ratings("id=1 activity_group=fairs rating_type=resource:gems",
            "id=2 activity_group=fairs rating_type=resource:gems server_type=crossserver"),
        ActivitySheets.Table<ActivitiesQuestsConfigProvider>(Usual, "id=1", "id=2", "id=3 activity_name= activity_group=fairs", "id=4 rep_limit=5",
            "id=5 binary_unlock_type=reach_rank_total binary_unlock_value=2", "id=6 activity_name=race",
            "id=7 quest_type=last_day_quest_total quest_value=1 rep_limit=99", "id=8 quest_type=active_days_without_pass"));

    static readonly StartActivitiesQuestsCommand start = new() { ActivityNames = ["fair"], ClientUtcDateTime = "2026-03-04" };

    [Fact]
    public void The_quests_of_an_activity_and_its_group_come_once_and_go_with_it()
    {
        var run = Fair().Run(start, new StartActivitiesQuestsCommand { ActivityNames = ["race", "nothing"] });
        // The group's quest comes before the activity's own, which keep the sheet's order; 5 is
        // absent while it is locked, and the unknown name adds nothing.
        Assert.Equal([3, 1, 2, 4, 7, 8, 6], Ids(run));

        run.Change((profile, _) => profile.Profile.PlayerRank = 2).Run(start);
        Assert.Equal(5, Ids(run).Last());

        // Finishing by activity name also removes 3, which is linked through the group only.
        run.Run(new FinishActivitiesQuestsCommand { ActivityNames = ["fair"] }).AssertEqual();
        Assert.Equal([6], Ids(run));
    }

    [Theory]
    [InlineData(99, "Quest 99 is not in Config")]
    [InlineData(5, "Quest 5 is not unlocked")]
    [InlineData(6, "Quest 6 has no activity name race")]
    [InlineData(6, "Quest 6 is not part of the activity fair", "fair")]
    [InlineData(3, "Quest 3 is not completed", "fair")]
    public void A_claim_says_why_it_pays_nothing(int id, string reason, string activity = "") =>
        Hire(Fair(), 9).AssertRefused(new ClaimQuestRewardCommand { Ids = [id], ActivityName = activity }, reason);

    [Fact]
    public void A_claim_ends_at_the_first_quest_that_is_refused()
    {
        // Claim(3, 2, 1) pays 3, stops at 2 and never reaches 1, yet what 3 paid stays: two
        // rewards of 3 gems.
        var run = Hire(Fair(), 10).Run(Claim(2), Claim(3, 2, 1)).AssertEqual();

        Assert.Equal([3, 2], run.Profile.QuestsData.Quests.Where(quest => quest.IsClaimed).Select(quest => quest.Id));
        Assert.Equal(6UL, Gems(run));
        Assert.EndsWith("Quest 2 is already claimed", run.Log[^1]);
        Assert.Empty(run.Events.Reports);
    }

    [Theory]
    [InlineData("EUR-1", 1)]
    [InlineData("EUR-1,AME-1", 2)]
    public void A_repeatable_quest_pays_each_whole_goal_up_to_its_limit_and_tells_the_leaderboard(string servers, int rating)
    {
        var run = Fair().StartActivity("fair", servers: servers.Split(','));
        var claim = new ClaimQuestRewardCommand { Ids = [4], ActivityGroup = "fairs", ActivityGuid = run.GuidOf("fair") };

        // The 25 hires pay two goals, 90 more pay only three, which makes five, and the claim
        // after the last 20 pays one more. That is six goals, or 18 gems, and then the quest
        // counts as claimed.
        foreach (var hired in new ulong[] { 25, 90, 20 }) Hire(run, hired).Run(claim);

        Assert.Equal([(rating, 6), (rating, 9), (rating, 3)], run.Events.Reports);
        Assert.Equal(18UL, Gems(run));
        run.AssertRefused(claim, "is already claimed");
    }

    [Fact]
    public void A_daily_quest_is_not_claimed_again_by_an_older_date()
    {
        var run = Fair().Run(Claim(7)).AssertRefused(Claim(7), "is not completed");

        // Five days back and six forward end one day after the first claim, so the stored date
        // moves to 5 March.
        run.Wait(TimeSpan.FromDays(-5)).AssertRefused(Claim(7), "has no last day quest");
        run.Wait(TimeSpan.FromDays(6)).Run(Claim(7));

        Assert.StartsWith("2026-03-05", run.Profile.Statistic.LastDayDailyQuest!["7"]);
    }

    [Fact]
    public void Each_day_counts_once()
    {
        var run = Fair();

        // The checks fall at noon and 23:00 on 4 March and at midnight on 5 and 8 March: three
        // dates, and the expected progress is one more than that.
        foreach (var hours in new[] { 0, 11, 1, 72 }) run.Wait(TimeSpan.FromHours(hours)).Run(new CheckChangedQuestCommand());

        Assert.Equal(1UL + 3, run.AssertEqual().Profile.QuestsData.Quests.Single(quest => quest.Id == 8).Progress);
    }

    /// <summary>
    /// The empty row and the race row both inherit id=1, so a different activity does not make a
    /// repeated id valid.
    /// </summary>
    [Fact]
    public void An_id_that_stands_twice_fails_the_sheet() => Assert.Contains("Quest id 1 already exists",
        Assert.Throws<SheetException>(() => ActivitySheets.Table<ActivitiesQuestsConfigProvider>(Usual, "", "activity_name=race")).Message);

    static DualRun Fair() => new DualRun(content: content).StartActivity("fair").Run(start);

    static DualRun Hire(DualRun run, ulong count) => run.Change((profile, _) => profile.QuestsData.AddQuestProgressByType("hire_employees", count));

    static ClaimQuestRewardCommand Claim(params List<int> ids) => new() { Ids = ids };

    static IEnumerable<int> Ids(DualRun run) => run.Profile.QuestsData.Quests.Select(quest => quest.Id);

    static ulong Gems(DualRun run) => run.Profile.GetResourceCount("gems", run.Rules);
}
