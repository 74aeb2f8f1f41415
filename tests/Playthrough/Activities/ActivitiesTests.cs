namespace Velmorin.Playthrough;

/// <summary>The calendar of activities. The game begins on Monday, 2026-06-01, at noon.</summary>
public sealed class ActivitiesTests : PlayedGame
{
    const string Embassy = "embassy_tasks", Tide = "game_event_tile_merge";
    const int EmbassyRating = 1, HireQuest = 102, EducateQuest = 451;

    static readonly TimeSpan oneDay = TimeSpan.FromDays(1);

    ActivitiesQuestsModule Quests => Get<ActivitiesQuestsModule>();

    ServerActivitiesRankingRepositoriesCollection Rankings => Get<ServerActivitiesRankingRepositoriesCollection>();

    ActivityBattlePassWrapper Pass => Assert.Single(Get<ActivitiesBattlePassModule>().BattlePasses);

    ActivityLoginBonusWrapper? Calendar => Get<ActivitiesLoginBonusModule>().LoginBonuses.SingleOrDefault();

    [Fact]
    public void Five_weeks_renew_and_pay_everything()
    {
        // Linh comes with the second day of the calendar; she need not be introduced.
        Services = services => services
            .AddDoor<Doors.Dialogues, Player>((_, _) => Task.CompletedTask).AddDoor<Doors.NewFellow, Player>((_, _) => Task.CompletedTask);
        Start();
        Host.FrameTime = 0.1;
        var firstSkin = Pass.ServerData.OverrideRewardId;
        List<string> calendarDays = [];
        HashSet<Guid> embassyRuns = [];

        for (var day = 0; day < 35; day++)
        {
            PlayDailyQuestAndShop();
            if (Calendar is { } calendar && LoginBonusCommandProcessor.CanClaimLoginBonusRewards(calendar, Player.Now) && day % 7 < 3)
            {
                Claim(Show<LoginBonus7DaysWindow>(), "canClaimContainer");
                calendarDays.Add($"{calendar.ConfigData.id} {calendar.ServerData.LastClaimedDay}");
            }
            Give("bp_points", 50);
            if (day % 7 is 0 or 6) ClaimPass(expectedStep: day % 28 + 1);
            embassyRuns.Add(RunOf(Embassy));
            if (day % 7 == 0) EarnEmbassyPoints(1000 + 50 * (ulong)day);
            if (day % 7 == 6) ClaimEmbassyPlace();
            if (day % 10 == 9) Restart(oneDay);
            else ComeBackAfter(oneDay);
        }

        Assert.Equal([.. Days("newcomer", 6), .. Days("week", 3), .. Days("week", 3), .. Days("week", 3)], calendarDays);
        Assert.Equal(5, embassyRuns.Count);
        Assert.NotEqual(firstSkin, Pass.ServerData.OverrideRewardId);

        static IEnumerable<string> Days(string id, int count) => Enumerable.Range(1, count).Select(day => $"{id} {day}");
    }

    [Fact]
    public void A_run_ends_and_the_next_begins_within_seconds_of_their_time()
    {
        Time.Advance(TimeSpan.FromHours(6.5 * 24) - TimeSpan.FromSeconds(20));
        Start();
        var before = RunOf(Embassy);
        Assert.Empty(Quests.GetQuests(Embassy));

        Until(() => Player.Now > new DateTime(2026, 6, 8, 0, 0, 2));

        Assert.NotEqual(before, RunOf(Embassy));
        Assert.Equal(RunOf(Embassy), Profile.ActivitiesData.ServerActivities[Embassy].Guid);
        Assert.Equal(RunOf(Tide), Profile.ActivitiesData.ServerActivities[Tide].Guid);
        Assert.Equal(10, Quests.GetQuests(Embassy).Count);
        Assert.Equal(2, Asked(ActivitiesPaths.Activities));
    }

    [Theory]
    [InlineData(500, "")]
    [InlineData(200, """{"Activities":[],"History":[]}""")]
    public void Nothing_is_lost_while_the_list_fails_for_an_hour(int status, string body)
    {
        Sheets = With(Moved<BattlePassConfigProvider>("harbour_pass"), Moved<LoginBonusConfigProvider>("login_7_days"));
        Start();
        Give("real", 10);
        Give("game_event_resource_tile_merge", 10_000);
        Execute(new BuyPremiumBattlePassCommand { Id = Pass.ConfigData.id });
        Execute(new ClaimLoginBonusRewardsCommand { Id = Calendar!.ConfigData.id });
        Execute(Get<ActivitiesShopsModule>().GetShops(Tide)[0].Purchase());
        var owned = Owned();

        if (status == 500) ExpectError("Failed to load ServerActivities", ActivitiesPaths.Activities);
        Network.Refuse(ActivitiesPaths.Activities, status, body);
        for (var i = 0; i < 12; i++)
        {
            ComeBackAfter(TimeSpan.FromMinutes(5));
            Assert.Equal(owned, Owned());
        }

        Assert.Equal(1 + 12, Asked(ActivitiesPaths.Activities));
        Assert.Equal(status == 500, IsShown<InfoWindow>());

        string Owned() => $"{Pass.ServerData.IsPremium} {Calendar?.ServerData.LastClaimedDay} {Get<ActivitiesShopsModule>().Shops.Count} " +
            $"{Quests.GetQuests(Embassy).Count} {RulesJson.Write(Profile.ActivitiesData)}";

        // Carried by an event of the server's.
        static T Moved<T>(string activity) where T : IConfigDataProvider, new() => Changed<T>($",{activity},", $",{Embassy},");
    }

    [Fact]
    public void Without_a_list_the_game_does_not_start()
    {
        ExpectError("Failed to load ServerActivities", "ServerActivities not loaded", "[NetworkErrorWindow] has been shown", ActivitiesPaths.Activities);
        Network.Refuse(ActivitiesPaths.Activities);

        Start();

        Assert.True(Overlay.Active);
    }

    [Fact]
    public void A_changed_duration_reaches_a_run_once()
    {
        Sheets = With(Changed<ClientActivitiesConfigProvider>("2419200,,", "86400,31.12.2026T18:00:00,"));
        Start(profile => profile.ActivitiesData.Activities["harbour_pass"] =
            new() { Id = "harbour_pass", ConfigStartedTime = "2026-06-01 06:00:00", StartedTime = "2026-06-01 06:00:00", EndTime = "2026-06-01 07:00:00" });

        Get<ClientActivities>().CheckActivities();
        Sync();

        Assert.Equal(new DateTime(2026, 6, 2, 6, 0, 0), Pass.ActivityEndDateTime);
        Assert.Single(Network.Batches.SelectMany(batch => batch), command => command.CommandType == nameof(ActivityRefreshEndTimeCommand));
    }

    [Fact]
    public void Quests_are_listed_by_name_group_or_look_while_their_event_is_played()
    {
        Start();

        Assert.Equal(12, Quests.GetQuests("", "mt_barrel").Count);
        Assert.Equal(5, Quests.GetQuests("daily", null, "daily_chest").Count);
        Assert.Equal([501, 502, 503, 504], Quests.GetQuests(visualGroup: "ranking_rush").Select(quest => quest.ConfigData.id));
        Assert.All([Quests.GetQuests("always"), Quests.GetQuests(null, "mt_slots"), Quests.GetQuests(visualGroup: "none")], Assert.Empty);

        ComeBackAfter(oneDay);
        Assert.Equal(5, Quests.GetQuests(null, "mt_barrel", "day2").Count);

        ComeBackAfter(oneDay);
        Assert.Equal([505, 506, 507, 508], Quests.GetQuests(visualGroup: "ranking_rush").Select(quest => quest.ConfigData.id));
        Assert.DoesNotContain(Profile.QuestsData.Quests, quest => quest.ActivityName == "mt_barrel_1");
    }

    [Fact]
    public void A_leaderboard_is_fetched_once_a_minute_or_when_it_has_changed()
    {
        Start();
        int[] asked =
        [
            After(() => { }),
            After(() => Time.Advance(TimeSpan.FromSeconds(58))),
            After(() => Time.Advance(TimeSpan.FromSeconds(3))),
            After(() => EarnEmbassyPoints(10)),
        ];

        Assert.Equal([1, 1, 2, 3], asked);

        int After(Action change)
        {
            change();
            Host.Run(() => Rankings.GetTop(RunOf(Embassy), EmbassyRating, default));
            return Asked(ActivitiesPaths.Top);
        }
    }

    [Fact]
    public void Questions_that_are_taken_back_are_no_failures()
    {
        Start();
        Network.Delay = TimeSpan.FromSeconds(20);
        using var window = new CancellationTokenSource();
        var top = Host.Run(() => Task.FromResult(Rankings.GetTop(RunOf(Embassy), EmbassyRating, window.Token)));

        window.Cancel();
        Sleep(TimeSpan.FromMinutes(5));

        Assert.True(top.IsCanceled);
        Assert.Equal(2, Asked(ActivitiesPaths.Activities));
        Kill();
    }

    [Fact]
    public void A_shortage_starts_its_activity_at_once()
    {
        Start();

        Show(new NotEnoughWindow.ShowData("gems", 1));

        Until(() => Get<Activities>().HasActiveActivityViaNameOrGroup(out _, "help_gems"), 2);
    }

    [Fact]
    public void Marks_are_recorded_when_they_are_earned()
    {
        Start();
        Get<PlayerAchievementsModule>().CheckUnlocks();
        Change(profile => profile.Stage.stage_num = 3);

        Get<PlayerAchievementsModule>().CheckUnlocks();

        Assert.Equal(["first_lantern"], Profile.PlayerAchievementsData!.Unlocked.Keys);
    }

    void PlayDailyQuestAndShop()
    {
        var quest = Quests.GetQuests("daily").Single(quest => quest.ConfigData.id == HireQuest).ServerDataData;
        Assert.Equal((0UL, false, 0UL), (quest.Progress, quest.IsClaimed, Player.Count("quest_active_coin_resource")));
        Change(profile => profile.QuestsData.AddQuestProgressByType(quest.Type, 20));
        Claim(Show<HomeMainDailyQuestsWindow>(), "readyToClaim");
        Assert.Equal(2UL, Player.Count("quest_active_coin_resource"));

        var gift = Get<ActivitiesShopsModule>().GetShops(visualGroup: HardShopEntrance.VisualGroup)[0];
        Claim(Show(new ShopWindow.ShowData(HardShopEntrance.VisualGroup)), "buyButton");
        Assert.True(gift.IsSoldOut);
    }

    /// <summary>Taps the first button of that name, takes the rewards and leaves.</summary>
    void Claim(UIWindowBase window, string button) => Claim(window, All<UIButton>().First(one => one.Name == button));

    void Claim(UIWindowBase window, Node button)
    {
        Tap(button);
        Assert.NotEmpty(this.CloseRewards());
        Press(Key.Escape);
        Until(() => !window.Active);
    }

    void ClaimPass(int expectedStep)
    {
        Host.Run(Get<BankHome>().PassButton()!.Open);
        Settle();
        Claim(TopWindow!, All<BankBattlePassElement>().Last(step => step.Find("button")?.Find<Label>()?.Text == "#button_claim").Find("button")!);
        Assert.Equal(expectedStep, Pass.ServerData.LastClaimedStep);
    }

    void EarnEmbassyPoints(ulong points)
    {
        var quest = Quests.GetQuests(Embassy).Single(quest => quest.ConfigData.id == EducateQuest).ServerDataData;
        Change(profile => profile.QuestsData.AddQuestProgressByType(quest.Type, points));
        Execute(new ClaimQuestRewardCommand { Ids = [EducateQuest], ActivityName = Embassy, ActivityGuid = RunOf(Embassy) });
        Sync();
        // Looked at while it is played, the player leads: that must not be what the claim pays.
        if (points >= 1000) Assert.Equal(1, Host.Run(() => Rankings.GetPlaceInRanking(RunOf(Embassy), EmbassyRating)));
    }

    void ClaimEmbassyPlace()
    {
        var gems = Player.Count("gems");
        Host.Run(() => Get<LeaderboardWindowPresenter>().ShowLeaderboardWindow(Get<GameUi>().FindRun(Embassy)!, default));
        Find("LeaderboardWindow/elements");
        var place = All<LeaderboardElement>().FindIndex(row => row.Tree().OfType<Label>().Any(label => label.Text == Profile.Profile.PlayerName)) + 1;

        Tap("LeaderboardWindow/claimButton");

        var paid = this.CloseRewards();
        Assert.InRange(place, 2, 31);
        Assert.Equal(Player.Table<RatingRewardsConfigProvider>().GetRewardsForPlace(EmbassyRating, place).Select(reward => reward.ToString()), paid);
        Assert.Equal($"resource,gems,{Player.Count("gems") - gems}", paid[0]);
        Assert.Equal(Said("#claimed"), Text("LeaderboardWindow/claimed"));
        Press(Key.Escape);
        Sync();
        Assert.True(Host.Run(() => Rankings.GetTop(RunOf(Embassy), EmbassyRating, default))!.MyData.RewardClaimed);
        Assert.Null(Host.Run(() => Rankings.Claim(RunOf(Embassy), EmbassyRating, default)));
    }

    /// <summary>The player comes back to the home screen after that time.</summary>
    void ComeBackAfter(TimeSpan time)
    {
        Sync();
        Sleep(time);
        Get<ClientActivities>().CheckActivities();
    }

    Guid RunOf(string activityName) => Get<ServerActivities>().GetActivityViaNameOrGroup(activityName)!.Guid;

    int Asked(string path) => Network.Calls.Count(call => call.Address.Contains(path, StringComparison.Ordinal));
}
