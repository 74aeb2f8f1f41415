namespace Velmorin.Playthrough;

public class InboxWindowTests : PlayedGame
{
    List<InboxRewardsWindowElement> Rows => All<InboxRewardsWindowElement>("InboxRewardsWindow");

    [Fact]
    public void A_letter_is_read_claimed_and_gone_after_a_restart()
    {
        Start();
        Show<HomeMainWindow>(hideOtherWindows: true);
        Until(() => Find("HomeMainWindow/inboxBtn").Find<NotificationDot>() is not null, 2);
        Tap("HomeMainWindow/inboxBtn");
        Assert.False(Find<UIButton>("InboxRewardsWindow/deleteReadButton").LooksReady);
        AssertReads("InboxRewardsWindow/letters", "06-01 12:00");
        Tap("InboxRewardsWindow/dailyButton");
        Keep("empty");
        Tap("InboxRewardsWindow/systemButton");
        Tap(Rows[0]);
        Keep("letter");
        var gems = Player.Count("gems");

        Tap("InboxRewardInfoWindow/claimButton");
        Assert.Equal(gems + 100, Player.Count("gems"));
        Press(Key.Escape);
        Keep("claimed");
        Tap("InboxRewardInfoWindow/deleteButton");
        Assert.DoesNotContain("You'd do", Text("InboxRewardsWindow"));

        Restart();
        OpenTownTab();
        Assert.DoesNotContain("You'd do", Text("InboxRewardsWindow"));
    }

    [Fact]
    public void What_is_left_of_a_week_that_ended_comes_as_a_letter()
    {
        Start(Sample.Veteran);
        Restart(away: TimeSpan.FromMinutes(16));
        Sync();
        Assert.Equal(0ul, Player.Count("coin_7d"));
        OpenTownTab();
        AssertReads("InboxRewardsWindow", Said("#inbox_activity_resources_convert_title"));
    }

    [Fact]
    public void Claim_all_takes_letters_and_news_and_shows_what_was_gained()
    {
        Start(profile => profile.Profile.LastClaimedUpdateGameRewardVersion = "");
        Restart(away: TimeSpan.FromDays(8));
        OpenTownTab();
        Keep("full");
        var (count, gems) = (Rows.Count, Player.Count("gems"));
        Assert.True(count >= 3);

        Tap("InboxRewardsWindow/claimAllButton");
        var shown = RewardsWindow.Listed(((RewardsWindow)TopWindow!).Data);
        Assert.Equal((Player.Count("gems") - gems).Digits(), shown.Single(reward => reward.RewardId == "gems").RewardValue);
        Press(Key.Escape);
        Keep("read");
        Assert.All(Rows, row => Assert.Null(row.Find("remaining")));
        Tap("InboxRewardsWindow/claimAllButton");
        Assert.IsType<InboxRewardsWindow>(TopWindow);

        Tap("InboxRewardsWindow/dailyButton");
        Tap("InboxRewardsWindow/deleteReadButton");
        Tap("InboxRewardsWindow/systemButton");
        Assert.Equal(count, Rows.Count);
        Tap("InboxRewardsWindow/deleteReadButton");
        Assert.Empty(Rows);
    }

    [Fact]
    public void News_that_a_newer_one_has_passed_is_not_shown_as_received()
    {
        const string LastCell = "\"100,5,10\"";
        Sheets = With(Changed<NewsConfigProvider>(LastCell, LastCell + "\nolder,#news_n110,#news_n110_description,1.0.9,,,,resource,gift_fan,7"));
        Start(profile => profile.Profile.LastClaimedUpdateGameRewardVersion = "");
        OpenTownTab();
        Assert.Equal(3, Rows.Count);
        Tap("InboxRewardsWindow/claimAllButton");
        Assert.DoesNotContain(RewardsWindow.Listed(((RewardsWindow)TopWindow!).Data), reward => reward.RewardId == "gift_fan");
        Assert.Equal(0UL, Player.Count("gift_fan"));
    }

    [Fact]
    public void News_for_a_newer_version_leads_to_the_update()
    {
        Start();
        var news = new PlayerInboxRewardDto { NewsId = "n110", NewsNeedsUpdate = true, Title = "#news_n110", Description = "#news_n110_description", CreatedAt = "2026-06-01" };
        Show(new InboxRewardInfoWindow.ShowData(news, _ => { }));
        Keep("without-gifts");
        Tap("InboxRewardInfoWindow/claimButton");
        Assert.EndsWith("/games/velmorin", Host.Browser.Opened[^1].ToString());
        Assert.False(news.IsCollected);
    }

    [Fact]
    public void A_failed_fetch_is_told_and_not_repeated_for_five_minutes()
    {
        Start();
        Network.Refuse(PlayerInboxRewardDto.UnclaimedPath);
        ExpectError(PlayerInboxRewardDto.UnclaimedPath);
        Show<InboxRewardsWindow>();
        Until(() => TopWindow is InfoWindow);
        Press(Key.Escape);
        Tap("InboxRewardsWindow/claimAllButton");
        Assert.Equal("#loading", Find<Label>("InboxRewardsWindow/loadingText").Text);
        Assert.True(Get<InboxRewardController>().TryGetInboxRewards(CancellationToken.None, forceRefresh: false).IsCompleted);
    }

    void OpenTownTab()
    {
        Show<InboxRewardsWindow>();
        Tap("InboxRewardsWindow/systemButton");
    }
}
