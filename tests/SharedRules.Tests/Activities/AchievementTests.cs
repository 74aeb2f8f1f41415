namespace Velmorin.SharedRules.Tests;

public sealed class AchievementTests
{
    static readonly ConfigService content = TestContent.With(
        ActivitySheets.Table<AchievementsConfigProvider>(
            "id=5 quest_type=reach_rank_total quest_value=10*x modulation= visual_group= reward_id=gems reward_value=1", "", "id=6 reward_value=10"),
        ActivitySheets.Table<PlayerAchievementsConfigProvider>("id=all binary_unlock_type= binary_unlock_value= binary_unlock_modulation=",
            "", "id=few binary_unlock_type=reach_rank_total binary_unlock_value=20"));

    [Theory]
    [InlineData(new[] { 5, 6 }, 11, null)]
    [InlineData(new[] { 5, 5, 6 }, 1, "[AchievementsCommandProcessor] Quest 5 is not completed")]
    [InlineData(new[] { 5, 99, 6 }, 1, "[AchievementsCommandProcessor] Quest 99 is not in Config")]
    public void A_claim_raises_the_goal_and_ends_at_the_first_that_is_not_reached(int[] ids, ulong gems, string? refusal)
    {
        var run = Player().Run(new AchievementsClaimDataCommand { Ids = [.. ids] }).AssertEqual();

        Assert.Equal((2, gems), (AchievementsCommandProcessor.GetLevel(run.Profile, 5), run.Profile.GetResourceCount("gems", run.Rules)));
        Assert.Equal(refusal, run.Log.SingleOrDefault());
    }

    /// <summary>There are six housemates, and the first goal is two.</summary>
    [Fact]
    public void After_the_last_goal_that_the_game_has_an_achievement_is_finished()
    {
        string[] all = ["amara", "rafe", "elian", "noemi", "bram", "yuna"];
        var run = new DualRun(player => player.Family.Collection = [.. all.Select(id => new FamilyOwnedData { Id = id })]);
        var housemates = run.Rules.Config<AchievementsConfigProvider>(run.Profile).achievements[10];

        run.Run(new AchievementsClaimDataCommand { Ids = [10, 10, 10, 10] }).AssertEqual();
        Assert.False(AchievementsCommandProcessor.IsFinished(run.Profile, run.Rules, housemates));
        run.Run(new AchievementsClaimDataCommand { Ids = [10, 10] }).AssertEqual();

        Assert.Equal(6, AchievementsCommandProcessor.GetLevel(run.Profile, 10));
        Assert.True(AchievementsCommandProcessor.IsFinished(run.Profile, run.Rules, housemates));
    }

    [Fact]
    public void Marks_that_are_not_earned_are_passed_over()
    {
        var run = Player().Run(new PlayerAchievementsUnlockCommand { Ids = ["few", "none", "all", "all"] }).AssertEqual();

        Assert.Equal(["all"], run.Profile.PlayerAchievementsData!.Unlocked.Keys);
        Assert.Equal(2, run.Log.Count);
    }

    static DualRun Player() => new(profile => profile.Profile.PlayerRank = 12, content: content);
}
