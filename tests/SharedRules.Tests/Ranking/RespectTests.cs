/*
 * Checks the daily reward for paying respect to a ranking, in two commands that count days
 * differently. The V2 command goes by a configured reset time, set here to one minute after the
 * start, and the older one by the calendar date. Waiting moves the clock, so the order of waits
 * and claims decides what is refused.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class RespectTests
{
    const string Income = RankingTypes.MaxIncome;

    /// <summary>It is 12:00, and the day of rewards begins a minute later.</summary>
    static DualRun City() => new(content: TestContent.With(ChangedConstants.Of("refresh_daily_profile_reward=12:01")));

    static RankingClaimRewardDailyCommandV2 Respect(string id = Income) => new() { Id = id };

    [Fact]
    public void Each_ranking_pays_what_was_foreseen_once_between_two_resets()
    {
        var run = City();
        var constants = run.Rules.Config<Constants>(run.Profile);
        var gems = 0UL;
        foreach (var id in RankingCommandProcessor.RankingTypesToRespect)
        {
            Assert.True(RankingCommandProcessor.HasAnyRatingToRespect(run.Profile, constants, RulesClock.TimeOfDay));
            // The reward is read before the command runs, because it is foreseen from the profile
            // as it stands and the claim changes that.
            gems += ulong.Parse(RankingCommandProcessor.GetRespectReward(run.Profile, constants).RewardValue);
            run.Run(Respect(id));
        }

        Assert.InRange(gems, 15UL, 30UL);
        Assert.Equal((gems, false),
            (run.Profile.GetResourceCount("gems", run.Rules), RankingCommandProcessor.HasAnyRatingToRespect(run.Profile, constants, RulesClock.TimeOfDay)));

        // 12:00:59 is still before the reset, 12:01:00 is the reset itself and already allows a
        // new claim.
        run.Wait(TimeSpan.FromSeconds(59)).AssertRefused(Respect(), "already respected").Wait(TimeSpan.FromSeconds(1)).Run(Respect());
        // Claimed exactly at the reset, so a full day of 86400 seconds remains.
        Assert.Equal(86400, RankingCommandProcessor.TimeBeforeCanClaimRankingRespectReward(constants, run.Profile, Income, RulesClock.TimeOfDay));
        // It is now 01:01 on the next date, yet the reset at 12:01 is still ahead: midnight means
        // nothing to this command.
        run.Wait(TimeSpan.FromHours(13)).AssertRefused(Respect(), "already respected").AssertRefused(Respect("Statistic.Fame"), "invalid id: Statistic.Fame");
    }

    [Fact]
    public void The_older_command_goes_by_the_calendar()
    {
        // 23:00 is still the same date, so the claim is refused; one hour later it is midnight and
        // the claim is allowed, with no regard to 12:01.
        var run = City().Run(Older()).Wait(TimeSpan.FromHours(11)).AssertRefused(Older(), "already respected");
        // Read after the first claim, so the difference of 1 below belongs to the second one
        // alone.
        var seed = run.Profile.RandomSeed;

        run.Wait(TimeSpan.FromHours(1)).Run(Older()).AssertEqual();

        Assert.Equal((seed + 1, "2026-03-05 00:00:00"), (run.Profile.RandomSeed, run.Profile.RankingData.RankingEntries.Single().LastClaimedDateTime));

        static RankingClaimRewardDailyCommand Older() => new() { Id = Income };
    }
}
