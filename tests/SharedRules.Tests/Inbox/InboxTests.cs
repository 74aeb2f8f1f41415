namespace Velmorin.SharedRules.Tests;

public sealed class InboxTests
{
    static readonly ConfigService content = TestContent.With(new NewsConfigProvider().Fill(TestContent.Table("News",
        "id|title|description|reward_targer_version|binary_unlock_type|binary_unlock_value|binary_unlock_modulation|reward_type|reward_id|reward_value",
        ["old", "", "", "1.0", "", "", "", "resource", "gems", "1"],
        ["new", "", "", "1.0.6", "", "", "", "resource", "gems", "10"],
        ["next", "", "", "2.0.0", "", "", "", "resource", "gems", "100"],
        ["locked", "", "", "1.0.7", "reach_rank_total", "5", "", "resource", "gems", "1000"],
        ["broken", "", "", "soon", "", "", "", "resource", "gems", "10000"])));

    static DualRun Player(string version = "1.1.0", string claimed = "") =>
        new(profile => (profile.Profile.Version, profile.Profile.LastClaimedUpdateGameRewardVersion) = (version, claimed), content: content);

    static ClaimUpdateGameRewardCommand Claim(string id) => new() { NewsId = id };

    /// <param name="offered">With "!" where an update is needed.</param>
    [Theory]
    [InlineData("1.1.0", "", "old new next!")]
    [InlineData("1.0.0", "", "old new! next!")]
    [InlineData("", "", "old! new! next!")]
    [InlineData("1.1.0", "1.0.6", "next!")]
    [InlineData("1.1.0", "never", "old new next!")]
    [InlineData("2.0.0", "2.0.0", "")]
    public void News_are_offered_by_version(string version, string claimed, string offered)
    {
        var run = Player(version, claimed);
        var news = new NewsController(run.Rules);
        using var log = RecordingLog.Start();

        Assert.Equal(offered, string.Join(' ', news.GetNewsRewardsToShow(run.Profile).Select(entry => entry.NewsId + (entry.NewsNeedsUpdate ? "!" : ""))));
        Assert.Equal(offered != "", news.HasNewsRewardsToShow(run.Profile));
        Assert.Contains("[NewsController] News 'broken' has invalid reward_targer_version 'soon'", log.Errors);
    }

    [Fact]
    public void News_give_their_rewards_once()
    {
        var run = Player().Run(Claim("old"), Claim("new"))
            .AssertRefused(Claim("old"), "News 'old' update reward 1.0 already claimed (last claimed '1.0.6')")
            .AssertRefused(Claim("new"), "already claimed")
            .AssertRefused(Claim("next"), "requires client version 2.0.0, player has '1.1.0'")
            .AssertRefused(Claim("locked"), "binary unlock is not satisfied")
            .AssertRefused(Claim("broken"), "")
            .AssertRefused(Claim("none"), "News 'none' is not in Config");

        Assert.Equal(11ul, run.Profile.Resources.Resources["gems"]);
    }

    [Fact]
    public void A_letter_is_claimed_once()
    {
        var letter = new InboxRewardServerData { Id = Guid.NewGuid() };

        var run = Player().Run(new ClaimInboxRewardsCommand { Rewards = [letter, letter] })
            .AssertRefused(new ClaimInboxRewardsCommand { Rewards = [letter, null!] }, "no letter left");

        Assert.Single(run.Profile.InboxRewards.ClaimedRewards!);
    }
}

sealed class InboxInRandomPlay : RandomPlayPart
{
    public override void Prepare(DualRun run) => run.Change((profile, _) => profile.Profile.LastClaimedUpdateGameRewardVersion = "");

    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        if (command is ClaimUpdateGameRewardCommand claim) claim.NewsId = random.Pick([.. run.Rules.Config<NewsConfigProvider>(run.Profile).News.Keys]);
        if (command is ClaimInboxRewardsCommand letters) letters.Rewards.ForEach(letter => letter.Id = LoginHelper.ULongToGuidHash((ulong)random.Next(9)));
    }
}
