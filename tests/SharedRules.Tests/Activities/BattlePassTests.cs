/*
 * Checks battle passes: which steps a claim pays, what buying premium adds and what a new run
 * resets. Started begins the activity and then the pass, both under the empty guid, so that the
 * pass finds its parent run. The small builders make the commands, and Counts reads the player's
 * resources for comparison. The badge test at the end needs no pass and uses the default content.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class BattlePassTests
{
    const string FirstSkin = "fellowskin_tamsin_festive", SecondSkin = "familyskin_amara_festive";

    /// <summary>
    /// Three passes: bp1 counts points, crew counts fellows and stepless has no steps. The gold of
    /// bp1's steps is 1, 10 and 100, so a total such as 11 tells exactly which steps were paid.
    /// </summary>
    static readonly ConfigService content = TestContent.With(
        ActivitySheets.Table<BattlePassConfigProvider>("id=bp1 activity_name=harbour_pass visual_group= limit=0 " +
            "battle_pass_value=resources.Resources[\"bp_points\"] reset_value_on_start=True price_id=real price_value=4.99 binary_unlock_type= " +
            "binary_unlock_value= binary_unlock_modulation= premium_reward_type=resource premium_reward_id=gems premium_reward_value=300",
            "", "id=crew battle_pass_value=FellowMembersCount", "id=stepless"),
        ActivitySheets.Table<BattlePassStepsConfigProvider>("id=bp1 step_id=1 step_value=1 reward_type=resource reward_id=gold reward_value=1 " +
            "premium_reward_type=resource premium_reward_id=gems premium_reward_value=1 is_gold_visual=",
            "step_value=100 premium_reward_id=bp_skin", "step_value=200 reward_value=10 premium_reward_value=10",
            "step_value=300 reward_value=100 premium_reward_value=100", "id=crew premium_reward_type= premium_reward_id= premium_reward_value="));

    [Fact]
    public void Claims_pay_the_steps_that_are_reached_and_premium_catches_up()
    {
        // The claim at zero points pays nothing. With 250 points the steps at 100 and 200 pay 1 +
        // 10 gold, and the repeated claim adds nothing.
        var run = Started("bp1").Run(Claim("bp1")).Give("bp_points", 250).Run(Claim("bp1"), Claim("bp1"));
        Assert.Equal([11, 0, 0], Counts(run, "gold", "gems", FirstSkin));

        run.Give("real", 5).Run(Premium("bp1"));
        // Buying premium pays 300 gems and at once the premium side of both claimed steps: the
        // skin and 10 gems. One of the 5 real is left, so a price of 4.99 takes 4.
        Assert.Equal([11, 310, 1, 1], Counts(run, "gold", "gems", FirstSkin, "real"));

        run.Give("bp_points", 5000).Run(Claim("bp1")).AssertEqual();
        Assert.Equal([111, 410], Counts(run, "gold", "gems"));
        run.Give("real", 5).AssertRefused(Premium("bp1"), "is already premium");
    }

    /// <summary>
    /// The full 4.99 must be held, so 4 is too little although only 4 would be taken. The crew pass
    /// was not started, and stepless was started but has no steps.
    /// </summary>
    [Theory]
    [InlineData("bp1", 4, "Required: 4.99, Available: 4")]
    [InlineData("crew", 5, "'crew'")]
    [InlineData("stepless", 5, "'stepless'")]
    public void Premium_is_refused_before_money_is_taken(string id, ulong money, string reason) =>
        Started("bp1").Run(Start("stepless")).Give("real", money).AssertRefused(Premium(id), reason);

    [Fact]
    public void Each_run_begins_at_nothing_with_the_next_skin()
    {
        var run = Started("bp1").Give("bp_points", 300).Give("real", 5).Run(Premium("bp1"), Claim("bp1"));
        run.AssertRefused(Start("bp1"), "BattlePass with ID bp1 already exists.");
        var skins = run.Rules.Config<Constants>(run.Profile).battle_pass_skins_override[0].skin_ids;

        // The query runs commands as it is read, so ToList must carry them out once before the
        // checks. The first run had the first skin, so one restart for each skin goes through the
        // rest and comes round to the first again.
        var offered = skins.Select(_ =>
            run.FinishActivity("harbour_pass").Run(new FinishActivitiesBattlePassesCommand { Ids = ["bp1"] })
                .StartActivity("harbour_pass", Guid.Empty).Run(Start("bp1")).Profile.ActivitiesData.BattlePasses["bp1"]).ToList();

        Assert.Equal((SecondSkin, 0, false), (offered[0].OverrideRewardId, offered[0].LastClaimedStep, offered[0].IsPremium));
        Assert.Equal(FirstSkin, offered[^1].OverrideRewardId);
        Assert.Equal(skins, run.AssertEqual().Profile.Statistic.SeenSkins);
        // All 300 points are gone, because the sheet resets the pass's value on start.
        Assert.Equal([0], Counts(run, "bp_points"));
    }

    [Fact]
    public void A_pass_can_count_the_fellows()
    {
        // A single fellow reaches crew's only step at value 1. That step has no premium reward, so
        // the gems are just the 300 of the purchase.
        var run = Started("crew").Give("real", 5).Change((profile, _) => profile.AddFellow(new() { Id = "kofi", Level = 1 }));

        run.Run(Premium("crew"), Claim("crew")).AssertEqual();

        Assert.Equal([1, 300], Counts(run, "gold", "gems"));
    }

    [Fact]
    public void A_badge_keeps_the_first_time_of_each_day()
    {
        var run = new DualRun();

        // The second visit, at 23:00, keeps the noon time; midnight opens a new day and replaces
        // it. The key lies in the same dictionary that holds the dates of daily quests.
        Assert.Equal(["2026-03-04 12:00:00", "2026-03-04 12:00:00", "2026-03-05 00:00:00"], new[] { 0, 11, 1 }.Select(hours =>
            run.Wait(TimeSpan.FromHours(hours)).Run(new SeenActivitiesBadge { Key = "premium" }).Profile.Statistic.LastDayDailyQuest!["premium"]));
    }

    static DualRun Started(string id) => new DualRun(content: content).StartActivity("harbour_pass", Guid.Empty).Run(Start(id));

    static StartActivitiesBattlePassesCommand Start(string id) => new() { Ids = [id], ParentActivityGuid = [Guid.Empty] };

    static ClaimBattlePassRewardsCommand Claim(string id) => new() { Id = id };

    static BuyPremiumBattlePassCommand Premium(string id) => new() { Id = id };

    static IEnumerable<int> Counts(DualRun run, params string[] ids) => ids.Select(id => (int)run.Profile.GetResourceCount(id, run.Rules));
}
