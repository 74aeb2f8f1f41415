namespace Velmorin.Playthrough;

/// <summary>The game begins on Monday, 2026-06-01, at noon.</summary>
public sealed class ActivityWindowsTests : PlayedGame
{
    const string Rush = "ranking_rush_village_earning", Week = "ActivitySevenDaysWindow";

    [Theory]
    [InlineData(7, null, 0)]
    [InlineData(8, "resource,building_plan,1", 1)]
    [InlineData(79, "resource,building_plan,1", 1)]
    [InlineData(500, "resource,building_plan,10", 10)]
    public void An_offer_asks_how_many_only_of_whoever_can_take_many(ulong gems, string? goods, ulong bought)
    {
        Start();
        Change((profile, rules) => profile.TrySpendResource("gems", Player.Count("gems"), rules, new CheckChangedQuestCommand()));
        Give("gems", gems);
        Show(new ShopWindow.ShowData(HardShopEntrance.VisualGroup));
        var plans = All<ShopWindowScrollElement>()[4];

        Tap(plans.Find("buyButton")!);
        if (bought > 1)
        {
            Tap("SelectResourcesSliderWindow/amount/maxButton");
            Tap("SelectResourcesSliderWindow/useItemButton");
        }

        if (goods is null) Assert.IsType<NotEnoughWindow>(TopWindow);
        else Assert.Equal([goods], this.CloseRewards());
        Assert.Equal(gems - 8 * bought, Player.Count("gems"));
        Assert.Equal((bought == 10, bought < 10), (plans.Find("soldOutElement") is not null, plans.Find("buyButton") is not null));
    }

    [Fact]
    public void Supplies_are_bought_by_the_slider_until_none_are_left()
    {
        Server.Feature<ActivitySchedule>().RunAllAtOnce();
        Start();
        Show(new ShopSliderWindow.ShowData("1button_supplies"));
        var free = All<ShopSliderWindowElement>()[0];

        Tap(free.Find("buyButton")!);
        Assert.EndsWith(",1", Assert.Single(this.CloseRewards()));
        for (var i = 0; i < 5; i++) Tap(free.Find("amount/plusButton")!);
        Tap(free.Find("buyButton")!);

        Assert.EndsWith(",4", Assert.Single(this.CloseRewards()));
        Assert.Null(free.Find("amount"));
    }

    [Fact]
    public void A_shop_closes_with_its_activity_and_an_empty_one_at_once()
    {
        Start();
        ExpectError("The shop nowhere has no offers");
        Show(new ShopWindow.ShowData("nowhere"));
        Until(() => !IsShown<ShopWindow>(), 1);

        Show(new ShopWindow.ShowData(HardShopEntrance.VisualGroup));
        Sleep(TimeSpan.FromHours(11.9));
        Assert.True(IsShown<ShopWindow>());
        Sleep(TimeSpan.FromHours(0.1));
        Until(() => !IsShown<ShopWindow>(), 1);
    }

    [Fact]
    public void What_is_opened_after_midnight_shows_the_new_day()
    {
        Start();
        Execute(Get<ActivitiesShopsModule>().GetShops(visualGroup: HardShopEntrance.VisualGroup)[0].Purchase());

        Sleep(TimeSpan.FromHours(13));
        Show(new ShopWindow.ShowData(HardShopEntrance.VisualGroup));
        Assert.NotNull(All<ShopWindowScrollElement>()[0].Find("buyButton"));

        Sleep(TimeSpan.FromDays(1));
        Show<HomeMainDailyQuestsWindow>();
        Wait(1);
        Assert.True(IsShown<HomeMainDailyQuestsWindow>());
    }

    [Fact]
    public void A_shop_of_more_than_two_shelves_scrolls_and_stays_there_after_a_purchase()
    {
        Sheets = With(Changed<ActivitiesShopsConfigProvider>(",pvp_shop,", $",{HardShopEntrance.VisualGroup},"));
        Start();
        Give("pvp_shop_resource", 25);
        Show(new ShopWindow.ShowData(HardShopEntrance.VisualGroup));
        var view = Find<ScrollList>("ShopWindow/shelves").View;
        view.Offset = view.Range;
        Keep("four-shelves", after: 1);

        Tap(All<ShopWindowScrollElement>()[^1].Find("buyButton")!);

        Assert.Equal(["resource,earning_card,1"], this.CloseRewards());
        Assert.Equal(2 * ShopWindowScrollShelf.Upper.Height, view.Offset.Y);
    }

    [Fact]
    public void Timed_quests_are_fresh_after_a_window_above_and_end_with_the_play()
    {
        Start();
        Show<EventTimedQuestsWindow>();
        Show(new ShopWindow.ShowData(HardShopEntrance.VisualGroup));
        this.Complete(501);

        Press(Key.Escape);

        Until(() => Sees("EventTimedQuestsWindow/claimAllButton"), 1);
        Sleep(Get<GameUi>().FindRun(Rush)!.EndOfPlay - Player.Now);
        Until(() => !IsShown<EventTimedQuestsWindow>(), 1);
    }

    [Fact]
    public void Timed_quests_are_claimed_one_by_one_or_by_the_page()
    {
        Start();
        Get<ActivitiesQuestsModule>().GetQuests(Rush);
        this.Complete(501, 502, 503, 504);
        Show<EventTimedQuestsWindow>();

        Tap(All<DailyQuestElement>()[0].Find("readyToClaim")!);
        Assert.Equal(["resource,basic_earning_card,2"], this.CloseRewards());
        Tap(All<PillTab>()[1]);
        Tap("EventTimedQuestsWindow/claimAllButton");

        Assert.Equal(3, this.CloseRewards().Count);
        Assert.False(Sees("EventTimedQuestsWindow/claimAllButton"));
        Assert.Equal([true, false], All<PillTab>().Select(tab => tab.Find<NotificationDot>() is not null));
        Assert.True(Get<EventServerQuestsUtils>().CheckBadgesMainWindow("ranking_rush"));
    }

    [Fact]
    public void What_was_reached_in_an_event_comes_without_a_tap_once_it_is_over()
    {
        Start();
        Get<ActivitiesQuestsModule>().GetQuests("embassy_tasks");
        Get<ActivitiesQuestsModule>().GetQuests(Rush);
        this.Complete(501);
        SleepUntilClaimPhase(Rush);
        Assert.True(Get<RankingRushAtHome>().RushButton()!.HasDot);

        Show<HomeMainWindow>();
        Assert.Equal(["resource,basic_earning_card,2"], this.CloseRewards());
        Assert.False(Get<RankingRushAtHome>().RushButton()!.HasDot);

        Give("embassy_tasks_points_resource", 200);
        SleepUntilClaimPhase("embassy_tasks");
        Show<EventEmbassyTasksWindow>();
        Assert.Equal(["resource,insight_box,10"], this.CloseRewards());

        void SleepUntilClaimPhase(string activity) => Sleep(Get<GameUi>().FindRun(activity)!.EndOfPlay - Player.Now + TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void A_quest_that_repeats_is_paid_as_often_as_it_was_done_and_counts_for_the_leaderboard()
    {
        Start();
        var utils = Get<EventServerQuestsUtils>();
        Assert.Null(utils.CheckActivitiesQuestsProgress("embassy_tasks", "embassy_tasks_points"));
        Change(profile => profile.QuestsData.AddQuestProgressByType("educate_ambassador", 35));

        // The leaderboard is opened while the claim is still in the queue.
        var paid = utils.CheckActivitiesQuestsProgress("embassy_tasks", "embassy_tasks_points");

        Assert.Equal("resource,embassy_tasks_points_resource,30", Assert.Single(paid!).ToString());
        Host.Run(() => Get<LeaderboardWindowPresenter>().ShowLeaderboardWindow(Get<GameUi>().FindRun("embassy_tasks")!, default));
        Until(() => Text("LeaderboardWindow/progress").EndsWith(" 30", StringComparison.Ordinal), 2);
    }

    [Theory]
    [InlineData(false, false, new[] { 2 })]
    [InlineData(true, false, new[] { 102 })]
    [InlineData(true, true, new[] { 2, 102 })]
    public void A_run_has_the_leaderboards_of_those_who_take_part(bool crossServer, bool keepsOwn, int[] ratings)
    {
        Start();
        var row = Changed<ServerActivitiesConfigProvider>("86400,,,\n", $"86400,,{keepsOwn},\n").activities[Rush];
        var data = new ServerActivityResponseDTO { Servers = crossServer ? ["EUR-1", "AME-1"] : ["EUR-1"] };

        Assert.Equal(ratings, new EventRun(data, row, Get<GameUi>()).Ratings.Select(rating => rating.Id));
    }

    [Fact]
    public void A_place_is_offered_from_the_claim_phase_to_the_end_of_the_run()
    {
        // A rating that names no group belongs to any.
        Sheets = With(Changed<RatingRewardsConfigProvider>("1,embassy_tasks,embassy_tasks,", "1,embassy_tasks,,"));
        Start();
        var presenter = Get<LeaderboardWindowPresenter>();
        Get<ActivitiesQuestsModule>().GetQuests("embassy_tasks");
        this.Complete(451);
        Get<EventServerQuestsUtils>().CheckActivitiesQuestsProgress("embassy_tasks");
        Sync();
        var run = Get<GameUi>().FindRun("embassy_tasks")!;
        Assert.False(Host.Run(() => presenter.HasUnClaimedRankingReward(run)));
        Sleep(TimeSpan.FromDays(6));
        Assert.True(Host.Run(() => presenter.HasUnClaimedRankingReward(run)));
        Host.Run(() => presenter.ShowLeaderboardWindow(run, default, showRewardsPage: true, showOnlyRewards: true));
        Assert.False(Sees("LeaderboardWindow/ratingButton"));

        Tap("LeaderboardWindow/claimButton");

        Assert.NotEmpty(this.CloseRewards());
        Assert.False(Host.Run(() => presenter.HasUnClaimedRankingReward(run)));
        Sync();
        Sleep(TimeSpan.FromDays(1));
        Until(() => !IsShown<LeaderboardWindow>(), 1);
    }

    [Fact]
    public void A_refused_claim_stays_on_offer_and_each_rating_keeps_its_own_state()
    {
        Start();
        var ratings = Player.Table<RatingRewardsConfigProvider>().RatingRewards;
        var (asked, pays) = (0, false);
        Show(new LeaderboardWindow.ShowData(Rush, "", "#ranking_rush")
        {
            CustomRankingsProvider = _ => Task.FromResult<RankingDTO?>(new() { MyData = new() { Position = ++asked } }),
            Rating1 = ratings[2],
            Rating2 = ratings[102],
            ServerClaimRewardsState1 = LeaderboardWindow.ShowData.RewardState.CanClaimRewards,
            ClaimRewardsState2 = LeaderboardWindow.ShowData.RewardState.CanClaimRewards,
            ClaimRewardsAction = _ => Task.FromResult(pays),
        });

        Tap("LeaderboardWindow/claimButton");
        pays = true;
        Tap("LeaderboardWindow/claimButton");
        Tap("LeaderboardWindow/changeToCrossServerTypeButton");
        Assert.True(Sees("LeaderboardWindow/claimButton"));
        Tap("LeaderboardWindow/changeToServerTypeButton");

        Assert.Equal((Said("#claimed"), 2), (Text("LeaderboardWindow/claimed"), asked));
    }

    [Fact]
    public void A_plain_ranking_waits_for_its_answer_and_has_no_rewards()
    {
        Start(Sample.Veteran);
        Network.Delay = TimeSpan.FromSeconds(2);

        Show(new LeaderboardWindow.ShowData("pvp", "PvP/top", "#pvp_leaderboard_type"));

        Assert.True(Sees("LeaderboardWindow/loading"));
        Find("LeaderboardWindow/elements");
        Assert.All(["loading", "rewardsButton", "claimButton", "changeToServerTypeButton"], part => Assert.False(Sees("LeaderboardWindow/" + part)));
        Network.Delay = TimeSpan.Zero;
    }

    [Fact]
    public void The_first_week_keeps_later_days_shut_and_pays_its_big_rewards_at_the_latest_when_it_closes()
    {
        Start(Sample.FirstHour);
        Get<ClientActivities>().CheckActivities();
        Give("coin_7d", 150);
        Show(new ActivitySevenDaysWindow.ShowData(Player.Table<EventsSevenDaysConfigProvider>().events[1]));
        Tap(All<TopTab>()[1]);
        Assert.Equal([false, true], All<TopTab>().Take(2).Select(day => day.IsLocked));
        Assert.NotNull(Find(Week + "/page/shopButton").Find<NotificationDot>());

        Tap(Week + "/page/shopButton");
        Tap(All<SevenDayShopView>()[0].Find("buyButton")!);

        Assert.Equal(["resource,basic_hire_card,5"], this.CloseRewards());
        Assert.NotNull(All<SevenDayShopView>()[0].Find("soldOutElement"));
        Assert.Null(Find(Week + "/page/shopButton").Find<NotificationDot>());
        Tap(Week + "/page/questButton");
        Tap(Week + "/page/shopButton");
        Assert.NotNull(All<SevenDayShopView>()[^1].Find("soldOutElement"));
        Press(Key.Escape);
        Assert.Equal(["resource,wish_coin,10"], this.CloseRewards());
    }

    [Fact]
    public void Buttons_at_home_come_and_go_with_what_is_behind_them()
    {
        Start();
        var home = Get<ActivitiesAtHome>();
        Assert.Equal((null, true, false), Dots());

        Execute(new ClaimLoginBonusRewardsCommand { Id = "newcomer" });
        this.Complete(501);
        Assert.Equal((null, false, true), Dots());
        Assert.Equal((0, 0), (Host.Run(home.PushSevenDaysWindow), Host.Run(home.TryPushLoginBonus7DaysWindow)));

        // On Sunday the week's last rush only pays its places.
        Sleep(TimeSpan.FromDays(6));
        Assert.Equal((null, true, null), Dots());

        (bool? Week, bool? Calendar, bool? Timed) Dots() => (home.SevenDaysButton()?.HasDot, home.LoginBonusButton()?.HasDot, Get<RankingRushAtHome>().QuestsButton()?.HasDot);
    }

    [Fact]
    public void The_calendar_offers_one_day_however_many_were_missed_and_closes_after_the_last()
    {
        Sheets = With(Changed<LoginBonusConfigProvider>("1:resource;2:fellow;3:resource;4:resource;5:resource;6:customization_item;7:resource," +
            "1:gems;2:linh;3:earning_card;4:wish_coin;5:limit_break_stone;6:Dirodevad_dress_dress4;7:wish_coin,1:50;2:1;3:2;4:5;5:10;6:1;7:10",
            "1:resource;2:resource,1:gems;2:gems,1:50;2:60"));
        Start();
        Show<LoginBonus7DaysWindow>();
        Press(Key.Enter);
        Assert.Equal(["resource,gems,50"], this.CloseRewards());
        Assert.Equal([false, false], Due());

        Sleep(TimeSpan.FromDays(3));
        Show<LoginBonus7DaysWindow>();
        Assert.Equal([false, true], Due());
        Tap(All<LoginBonusDayElement>()[1].Find("button")!);

        Assert.Equal(["resource,gems,60"], this.CloseRewards());
        Until(() => !IsShown<LoginBonus7DaysWindow>(), 1);

        List<bool> Due() => All<LoginBonusDayElement>().ConvertAll(day => day.Find("button/canClaimContainer") is not null);
    }
}
