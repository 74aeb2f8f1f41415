/*
 * Checks the login calendar: which day is paid at which time, and when a claim or start is
 * refused. Calendar builds a sheet from a list of days, starts the activity and then the bonus
 * under the same empty guid. Each day pays its own number in gems, so the total shows whether a
 * day was paid twice.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class LoginBonusTests
{
    /// <param name="hours">When the player claims, counted from the start at noon.</param>
    /// <param name="paid">The last paid day after each claim.</param>
    [Theory]
    [InlineData("1,2,3", new[] { 0, 11, 12, 13 }, new[] { 1, 1, 2, 2 })]
    [InlineData("1,2,3", new[] { 0, 72, 73, 96, 120 }, new[] { 1, 2, 2, 3, 3 })]
    [InlineData("2,3", new[] { 0, 24 }, new[] { 0, 2 })]
    [InlineData("1,2,5", new[] { 0, 24, 72, 96 }, new[] { 1, 2, 2, 5 })]
    [InlineData("3,1,2", new[] { 48, 72 }, new[] { 3, 3 })]
    public void Days_are_paid_in_order_one_a_day_and_none_early(string days, int[] hours, int[] paid)
    {
        var run = Calendar(days);
        var start = RulesClock.TimeOfDay;

        // Hours count from the start, so each wait is only the difference to the current clock.
        Assert.Equal(paid, hours.Select(hour =>
            (int)run.Wait(start.AddHours(hour) - RulesClock.TimeOfDay).Run(Claim()).Profile.ActivitiesData.LoginBonuses["a"].LastClaimedDay));

        // Distinct drops the claims that paid nothing new: 1, 1, 2, 2 must give 3 gems.
        Assert.Equal((ulong)paid.Distinct().Sum(), run.AssertEqual().Profile.GetResourceCount("gems", run.Rules));
    }

    [Fact]
    public void A_clock_that_was_set_back_pays_nothing()
    {
        var run = Calendar("3").Change((profile, _) => profile.Profile.LastCommandTime = "");

        // Nothing was paid yet, so the last claimed day is 0. Five days back, the newly computed
        // day is 0 as well, and a claim needs a higher one.
        run.Wait(TimeSpan.FromDays(-5)).AssertRefused(Claim(), "newLastClaimedDay[0] <= serverData.LastClaimedDay[0]");
    }

    [Fact]
    public void A_calendar_starts_once_and_is_gone_when_it_is_finished()
    {
        var run = Calendar("1").Run(Claim()).Wait(TimeSpan.FromDays(1));

        run.AssertRefused(Start(), "loginBonusId with ID a already exists.").AssertRefused(Claim(), "is already completed");
        // Ending the activity keeps the bonus's record but closes it; only the finish command
        // below removes the record, after which the id is unknown.
        run.FinishActivity("daily").AssertRefused(Claim(), "is over");
        run.Run(new FinishActivitiesLoginBonusesCommand { Ids = ["a"] }).AssertRefused(Claim(), "'a'").AssertRefused(Start(), "not part of run");
    }

    /// <summary>Each day pays its number in gems.</summary>
    static DualRun Calendar(string days)
    {
        // For the days 1,2,3 the value cell becomes 1:1;2:2;3:3. It must stay free of spaces,
        // which part the cells of a row.
        var sheet = ActivitySheets.Table<LoginBonusConfigProvider>(
            "id=a activity_name=daily visual_group= limit=0 binary_unlock_type= binary_unlock_value= binary_unlock_modulation= " +
            $"reward_type={Each(_ => "resource")} reward_id={Each(_ => "gems")} reward_value={Each(day => day)}", "");
        return new DualRun(content: TestContent.With(sheet)).StartActivity("daily", Guid.Empty).Run(Start());

        string Each(Func<string, string> part) => string.Join(';', days.Split(',').Select(day => $"{day}:{part(day)}"));
    }

    static StartActivitiesLoginBonusesCommand Start() => new() { Ids = ["a"], ParentActivityGuid = [Guid.Empty] };

    static ClaimLoginBonusRewardsCommand Claim() => new() { Id = "a" };
}
