namespace Velmorin.Playthrough;

public sealed class OneButtonWindowTests : PlayedGame
{
    const string Lobby = "Events1ButtonWindow/", Screen = "Events1ButtonGameWindow/", Ticket = "1button_ticket", Points = "1button_points";

    Events1ButtonConfigData Event => Player.Table<Events1ButtonConfigProvider>().events[1];

    EventRun Run => Get<GameUi>().FindRun(Event.activity_name)!;

    [Theory]
    [InlineData(4, 4)]
    [InlineData(25, 10)]
    public void One_press_plays_up_to_ten_and_the_ranking_follows(ulong owned, ulong plays)
    {
        Enter(owned);
        Tap(Screen + "x10CheckBox");
        Assert.Equal(Said("#event_1button_play_button_x10", plays), Text(Screen + "x10CheckBox"));
        Until(() => Sees(Screen + "ranking/elements"));
        Assert.Equal(Said("#ranking_my_rank", Said("#rating_place_no")), Text(Screen + "ranking/myRank"));
        var before = Profile.Resources.Resources.ToDictionary();

        Tap(Screen + "playButton");
        Keep("pressed", after: 0.1);
        Press(Key.Enter);
        Press(Key.Escape);
        var shown = this.CloseRewards();

        var gained = Profile.Resources.Resources.Where(now => now.Key != ResourcesUtils.Gold && now.Value > before.GetValueOrDefault(now.Key));
        Assert.Equal(gained.Select(now => $"resource,{now.Key},{now.Value - before.GetValueOrDefault(now.Key)}").Order(), shown.Order());
        Assert.Equal((owned - plays, plays * 10), (Player.Count(Ticket), Player.Count(Points)));
        Until(() => Text(Screen + "ranking/myPoints") == Said("#ranking_my_points", plays * 10), 5);
        Keep($"played-{plays}");
    }

    [Fact]
    public void The_event_is_announced_played_and_then_only_pays_its_ranking()
    {
        Server.Feature<ActivitySchedule>().RunAllAtOnce();
        Start();
        var push = new Events1ButtonPushWindow.ShowData(Event, Run.Data);
        Show(push);
        Keep("push");
        Press(Key.Enter);
        Assert.True(push.EnteredFeature);
        Keep("lobby");
        Assert.True(HasDot());

        Tap(Lobby + "enterButton");
        Tap(Screen + "playButton");
        Assert.IsType<ShopSliderWindow>(TopWindow);
        Give(Ticket, 1);
        Press(Key.Escape);
        Tap(Screen + "playButton");
        this.CloseRewards();
        Sync();

        Sleep(Run.TimeLeft + TimeSpan.FromSeconds(1));
        Until(() => TopWindow is Events1ButtonWindow, 2);
        Assert.False(Sees(Lobby + "suppliesButton"));
        Assert.True(Sees(Lobby + "finishedContainer"));
        Keep("claim-phase");
        Assert.True(HasDot());
        Tap(Lobby + "enterButton");
        Assert.IsType<InfoWindow>(TopWindow);
        Press(Key.Escape);
        Tap(Lobby + "rankingRewardsButton");
        Until(IsShown<LeaderboardWindow>);

        Sleep(Run.TimeLeft);
        Until(() => !IsShown<Events1ButtonWindow>(), 2);

        bool HasDot() => Host.Run(() => Get<Events1ButtonUtils>().ShouldShowMainWindowBadge(Event, Run));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Only_the_rankings_that_count_are_offered(bool competes, bool keepsOwn)
    {
        Sheets = With(Changed<ServerActivitiesConfigProvider>("Sunday,0:0,172800,,86400,true,true,",
            $"Sunday,0:0,172800,,86400,{competes},{keepsOwn},"));
        Enter(1);
        Tap(Screen + "playButton");
        this.CloseRewards();

        UntilTenPointsAmong(servers: competes && !keepsOwn ? 2 : 1);
        var isChoice = competes && keepsOwn;
        Assert.Equal(isChoice, Sees(Screen + "ranking/serverRankingButton"));
        Assert.Equal(isChoice, Sees(Screen + "ranking/crossServerRankingButton"));
        if (!competes) return;
        if (isChoice) Tap(Screen + "ranking/crossServerRankingButton");
        UntilTenPointsAmong(servers: 2);
        Keep($"two-servers-{(keepsOwn ? "and-own" : "only")}");

        void UntilTenPointsAmong(int servers)
        {
            Until(() => Text(Screen + "ranking/myPoints") == Said("#ranking_my_points", 10), 5);
            Assert.Equal(servers, All<Label>(Screen + "ranking/elements").Select(label => label.Text).Intersect(Run.Data.Servers).Count());
        }
    }

    [Fact]
    public void The_claim_phase_waits_for_the_rewards_of_a_press()
    {
        Enter(1);
        Sleep(Run.TimeLeft - TimeSpan.FromSeconds(1));
        Tap(Screen + "playButton");

        Assert.NotEmpty(this.CloseRewards());
        Until(() => TopWindow is Events1ButtonWindow, 2);
    }

    [Fact]
    public void A_supply_without_a_gacha_leaves_the_window_usable()
    {
        Sheets = With(Changed<GachaConfigProvider>("1button_ticket,1button_ticket", "another,1button_ticket"));
        Enter(4);
        ExpectError("Gacha with id 1button_ticket not found");
        Tap(Screen + "x10CheckBox");
        Assert.Equal(Said("#event_1button_play_button_x10", 1), Text(Screen + "x10CheckBox"));
        Tap(Screen + "playButton");
        Press(Key.Escape);
        Assert.IsType<Events1ButtonWindow>(TopWindow);
        Assert.Equal(4ul, Player.Count(Ticket));
    }

    [Fact]
    public void A_monkey_breaks_nothing()
    {
        Enter(40);
        new Monkey(this, seed: 1).Play(int.Parse(Environment.GetEnvironmentVariable("VELMORIN_MONKEY_STEPS") ?? "30"));
    }

    void Enter(ulong tickets)
    {
        Server.Feature<ActivitySchedule>().RunAllAtOnce();
        Start();
        Give(Ticket, tickets);
        Show(new Events1ButtonWindow.ShowData(Event, Run.Data));
        Tap(Lobby + "enterButton");
    }
}
