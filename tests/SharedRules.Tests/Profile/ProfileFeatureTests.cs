/*
 * Checks the rules around a player's profile: the daily reward, ranking up, fellows that join by
 * rank, name and portrait changes, commands for testers, and the reading of the rank table. Most
 * tests build a DualRun, set the player up in its callback and chain commands on it, so each step
 * starts from the state the steps before it left. The table tests skip the run and feed small CSV
 * texts straight to ProfileConfigsProvider.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class ProfileFeatureTests
{
    /// <summary>
    /// The wait ends at the next midnight, not 24 hours after the claim. A claim at 23:59:59 is
    /// free again one second later, while one at 00:00:00 still has 43200 seconds to go at noon. A
    /// player who has never claimed has an empty time and waits 0 seconds.
    /// </summary>
    [Theory]
    [InlineData("2026-03-04 12:00:00", "2026-03-04 00:00:00", 43200)]
    [InlineData("2026-03-04 12:00:00", "2026-03-03 23:59:59", 0)]
    [InlineData("2026-03-04 00:00:00", "2026-03-03 23:59:59", 0)]
    [InlineData("2026-03-04 00:00:01", "2026-03-04 00:00:00", 86399)]
    [InlineData("2026-03-04 00:00:01", "", 0)]
    public void The_daily_reward_comes_back_at_the_same_time_of_day(string now, string lastClaimed, int seconds)
    {
        var run = new DualRun(profile => profile.Profile.LastClaimedDailyProfileReward = lastClaimed);
        run.Rules.Clock.StandAt(now.ToDateTimeISOFormat());
        Assert.Equal(seconds, ProfileCommandProcessor.TimeBeforeCanClaimDailyRewardSeconds(run.Profile, run.Rules));
        // Both methods must agree: a claim is allowed exactly when no seconds are left.
        Assert.Equal(seconds == 0, ProfileCommandProcessor.CanClaimDailyReward(run.Profile, run.Rules));
    }

    [Fact]
    public void The_daily_reward_can_be_had_once_a_day_and_after_a_rank_up()
    {
        // An income of 60 is enough for rank 2, so fame alone decides here: 0 is refused, 10
        // passes, and the rank after that asks for 25. Ranking up also opens the daily reward
        // again on the same day, which is why the second claim succeeds without moving the clock.
        var run = new DualRun(profile => profile.Statistic.IncomeBuildings = 60)
            .Run(new ProfileClaimDailyRewardCommand())
            .AssertRefused(new ProfileClaimDailyRewardCommand(), "!CanClaimDailyReward")
            .AssertRefused(new ProfileClaimDailyRewardCommand { ClientUtcDateTime = "2026-03-03 10:00:00" }, "Client time is invalid")
            .AssertRefused(new UpgradeProfileCommand(), "fame: 0, required fame: 10")
            .Give("fame", 10)
            .Run(new UpgradeProfileCommand(), new ProfileClaimDailyRewardCommand())
            .AssertRefused(new UpgradeProfileCommand(), "fame: 10, required fame: 25")
            .AssertEqual();

        Assert.Equal(2, run.Profile.Profile.PlayerRank);
        // Both daily rewards and the one for the new rank; neither fame nor income was spent.
        Assert.Equal(22UL + 24 + 30, run.Profile.GetResourceCount("gems", run.Rules));
        Assert.Equal(10UL, run.Profile.GetResourceCount("fame", run.Rules));
    }

    [Fact]
    public void There_is_no_rank_after_the_last()
    {
        // The last rank is read from the sheets, so the test still holds when ranks are added.
        var last = TestContent.Sheets.GetConfigDataProvider<ProfileConfigsProvider>().profileLevels.Keys.Max();
        // With fame and income at their largest value no requirement can fail, which leaves the
        // missing next rank as the only ground for refusal.
        var run = new DualRun(profile => (profile.Profile.PlayerRank, profile.Statistic.IncomeBuildings) = (last, ulong.MaxValue)).Give("fame", ulong.MaxValue);

        Assert.False(ProfileCommandProcessor.CanUpgradeProfile(run.Profile, run.Rules));
        run.AssertRefused(new UpgradeProfileCommand(), "is the last rank");
    }

    [Fact]
    public void Fellows_join_at_their_rank()
    {
        var run = new DualRun(profile => profile.Profile.PlayerRank = 3);
        // True only while a fellow within the player's rank is still to be claimed. Once joren has
        // joined it turns false, although sunniva is left, because she needs rank 5 and the player
        // has 3.
        Assert.True(ProfileCommandProcessor.CanClaimNewFellow(run.Profile, run.Rules));
        run.AssertRefused(new ProfileAddFellowForRankCommand { FellowId = "sunniva" }, "!canGet, profile rank: 3, rankToUnlock: 5")
            .AssertRefused(new ProfileAddFellowForRankCommand { FellowId = "nobody" }, "")
            .Run(new ProfileAddFellowForRankCommand { FellowId = "joren" })
            .AssertRefused(new ProfileAddFellowForRankCommand { FellowId = "joren" }, "Fellow with id joren already exists");
        Assert.False(ProfileCommandProcessor.CanClaimNewFellow(run.Profile, run.Rules));
    }

    [Fact]
    public void Name_portrait_and_link()
    {
        var rules = RulesHost.Create(TestContent.Sheets);
        var portraits = CustomizationUtils.GetIconsToPlayerProfile(DualRun.NewPlayer(), rules);
        // Picks a portrait that is in the list but locked for a new player, so the refusal is
        // about availability and not about an unknown name.
        var ofStranger = portraits.First(portrait => !portrait.IsAvailable).IconName;

        // The two names sit on either side of the length limit: 14 characters including the space
        // pass, 15 are refused.
        var run = new DualRun()
            .Run(new ChangeNameProfileCommand { NewName = "Fourteen chars" })
            .AssertRefused(new ChangeNameProfileCommand { NewName = "Fifteen letters" }, "")
            .AssertRefused(new ChangeNameProfileCommand(), "no name")
            .Run(new ChangeProfileImageCommand { ImageName = "player_portrait_1" })
            .AssertRefused(new ChangeProfileImageCommand { ImageName = ofStranger }, "No icon found for profile: " + ofStranger)
            .Run(new LinkEmailProfileCommand { AccessToken = "a secret of the portal" })
            .AssertEqual();

        Assert.Equal("Fourteen chars", run.Profile.Profile.PlayerName);
        Assert.Equal("player_portrait_1", run.Profile.Profile.ProfileImage);
        Assert.NotEmpty(run.Profile.Profile.AccessToken!);
        // The profile does hold a token after linking, but the text that was sent must not show up
        // when the profile is written as JSON.
        Assert.DoesNotContain("secret", RulesJson.Write(run.Profile));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Test_commands_obey_only_testers(bool isQA)
    {
        // A tester jumps to rank 9 without fame or income. For anyone else the same commands leave
        // the profile as it was: rank 1, main tutorial open and no "intro" entry.
        var run = new DualRun(isQA: isQA)
            .Run(new UpgradeProfileCommand_TEST { NewRank = 9 }, new MakeProfileCommandCool_TEST())
            .AssertRefused(new UpgradeProfileCommand_TEST { NewRank = -1 }, isQA ? "There is no rank -1" : "")
            .AssertEqual();

        Assert.Equal(isQA ? 9 : 1, run.Profile.Profile.PlayerRank);
        Assert.Equal(isQA, run.Profile.Tutorial.MainTutorialCompleted);
        Assert.Equal(isQA, run.Profile.Tutorial.TutorialProgress.ContainsKey("intro"));
    }

    /// <summary>
    /// The first row has a fame that is no number, the second repeats level 1. Both are reported at
    /// row 3 because the header counts as row 1 and the valid rank as row 2.
    /// </summary>
    [Theory]
    [InlineData("7,x", "level:[7] Exception: Profile.csv, row 3, column fame: \"x\"")]
    [InlineData("1,1", "level:[1] Exception: Profile.csv, row 3, column level: ")]
    public void A_fault_names_its_rank_and_its_cell(string cells, string message)
    {
        // Nine zeros and four empty cells fill the columns after level and fame, so only the cells
        // from the test row can be at fault.
        const string others = ",0,0,0,0,0,0,0,0,0,,,,";
        var sheet = Sheet.Parse("Profile.csv", "level,fame,earning,dp_limit,roaming_stamina_limit,tp_limit,exp_for_education,educate_price," +
            $"graduate_ambassador_reward,ambassador_earning,bonus_ambassador_earning,fellow_id,reward_type,reward_id,reward_value\n1,1{others}\n{cells}{others}\n");

        var fault = Assert.Throws<SheetException>(() => new ProfileConfigsProvider().Fill(sheet));
        Assert.StartsWith("[ProfileConfigsProvider] error parse " + message, fault.Message);
    }

    [Fact]
    public void A_rank_keeps_the_instant_rewards_that_are_complete()
    {
        using var log = RecordingLog.Start();
        var table = new ProfileConfigsProvider().Fill(Sheet.Parse("Profile.csv",
            """
            level,fame,earning,dp_limit,roaming_stamina_limit,tp_limit,exp_for_education,educate_price,graduate_ambassador_reward,ambassador_earning,bonus_ambassador_earning,fellow_id,reward_type,reward_id,reward_value,instant_rank_up_reward_type,instant_rank_up_reward_id,instant_rank_up_reward_value
            1,1,1,1,1,1,1,1,1,1,0.5,joren,resource,gems,1,"resource,resource,resource","gems, gold","1,2,3"
            """));

        // Types, ids and values are matched by position: three types and three values meet only
        // two ids, so the third reward is dropped and the first two stay. The space before "gold"
        // is trimmed.
        Assert.Equal(["resource,gems,1", "resource,gold,2"], table.profileLevels[1].instant_rank_up_rewards.Select(reward => reward.ToString()));
        Assert.Single(table.LevelsWithFellows);
        // The mismatch is logged once and doesn't throw, so the rest of the rank still loads.
        Assert.EndsWith("invalid instant reward count!", Assert.Single(log.Errors));
    }
}
