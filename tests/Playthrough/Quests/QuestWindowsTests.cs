namespace Velmorin.Playthrough;

public sealed class QuestWindowsTests : PlayedGame
{
    const string Coin = "quest_active_coin_resource";

    List<RowState> Rows => All<DailyQuestElement>().ConvertAll(row => row.State);

    [Fact]
    public void One_tap_claims_all_daily_quests_and_their_coins_open_a_chest()
    {
        Start();
        this.Complete(102, 103, 104);
        Show<HomeMainDailyQuestsWindow>();
        Assert.Equal([RowState.Claimable, RowState.Claimable, RowState.Claimable, RowState.Open], Rows.Take(4));
        Tap(Chests()[0]);
        Assert.False(IsShown<RewardsWindow>());

        Tap("HomeMainDailyQuestsWindow/dailyQuestElements/readyToClaim");

        Assert.Equal(["resource,quest_active_coin_resource,8"], this.CloseRewards());
        Assert.Equal([RowState.Open, RowState.Claimed, RowState.Claimed, RowState.Claimed], Rows.TakeLast(4));
        Tap(Chests()[1]);
        Assert.False(IsShown<RewardsWindow>());
        Tap(Chests()[0]);
        Assert.Equal(3, this.CloseRewards().Count);
        Assert.Equal(8UL, Player.Count(Coin));
        Tap(Chests()[0]);
        Assert.False(IsShown<RewardsWindow>());

        List<UIButton> Chests() => All<UIButton>("HomeMainDailyQuestsWindow/chestDaily");
    }

    [Fact]
    public void Go_leaves_the_list_and_points_at_the_goal()
    {
        Start();
        Show<HomeMainDailyQuestsWindow>();

        Tap("HomeMainDailyQuestsWindow/dailyQuestElements/claimToButton");

        Until(() => Get<QuestGoToController>().PointsAt is not null, 2);
        Assert.False(IsShown<HomeMainDailyQuestsWindow>());
    }

    [Fact]
    public void The_daily_window_counts_down_and_closes_at_midnight()
    {
        Start();
        Show<HomeMainDailyQuestsWindow>();
        Sleep(Player.Now.Date.AddDays(1) - Player.Now - TimeSpan.FromSeconds(5.9));
        Assert.Equal("00:00:05", Text("HomeMainDailyQuestsWindow/timerTMP"));

        Until(() => !IsShown<HomeMainDailyQuestsWindow>(), 7);
    }

    [Theory]
    [InlineData("25*x", 4)]
    [InlineData("25+0*x", 101)]
    public void One_claim_takes_every_level_that_is_reached_but_not_without_end(string goal, int level)
    {
        Sheets = With(Changed<AchievementsConfigProvider>("roaming_sum_total,40*x,,progress", $"has_resource_now_total,{goal},wish_coin,family"));
        Start();
        Give("wish_coin", 80);
        Show<HomeMainDailyQuestsWindow>();
        Tap("HomeMainDailyQuestsWindow/switchWindow");
        Tap(Find<Node>("AchievementsQuestsWindow").Tree().OfType<PillTab>().ElementAt(1));
        Assert.False(IsShown<HomeMainDailyQuestsWindow>());

        Tap("AchievementsQuestsWindow/dailyQuestElements/readyToClaim");

        Assert.Equal([$"resource,gems,{15 * (level - 1)}"], this.CloseRewards());
        Assert.Equal(level, AchievementsCommandProcessor.GetLevel(Profile, 16));
        Assert.Contains($"{level}.", Text("AchievementsQuestsWindow/dailyQuestElements"));
    }

    [Fact]
    public void An_achievement_without_a_next_goal_stands_at_the_end_as_claimed()
    {
        Start(Sample.Veteran, (profile, _) => profile.AchievementsData.Achievements["10"] = 6);
        Show<AchievementsQuestsWindow>();
        Tap(Find<Node>("AchievementsQuestsWindow").Tree().OfType<PillTab>().ElementAt(1));
        Keep("finished");

        Assert.Equal(RowState.Claimed, Rows[^1]);
        Assert.Equal(1, Rows.Count(state => state == RowState.Claimed));
    }

    [Fact]
    public void Gallery()
    {
        Start(Sample.FirstHour);
        Give(Coin, 10);
        this.Complete(101, 102, 103);
        Execute(new ClaimQuestRewardCommand { Ids = [101, 102, 121] });
        Show<HomeMainDailyQuestsWindow>();
        Keep("daily");
        Tap("HomeMainDailyQuestsWindow/switchWindow");
        Keep("achievements");
        Press(Key.Escape);
        var texts = Get<LocalizationManager>();
        Show(new QuestsListWindow.ShowData(Get<ActivitiesQuestsModule>().GetQuests("weekly_battle_pass_quests"),
            texts.GetTranslation("#battle_pass_quests_title"), texts.GetTranslation("#battle_pass_quests_tip"), Player.Now.AddHours(102.4)));
        Keep("pass");
    }
}
