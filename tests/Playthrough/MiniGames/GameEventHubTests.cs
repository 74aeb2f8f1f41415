namespace Velmorin.Playthrough;

public sealed class GameEventHubTests() : PuzzleTest(GameEventConfigData.GameType.tilemerge)
{
    [Fact]
    public void The_dot_means_full_stamina_and_later_a_prize_and_the_hub_ends_with_its_run()
    {
        OpenHub();
        var events = Get<GameEvents>();
        Assert.True(events.HasEnergyGame(Event, Run));
        Enter();
        Prepare(games => games.TileMerge.Grid = [[3, 3, 0, 0], [0, 0, 0, 0], [0, 0, 0, 0], [0, 0, 0, 0]]);
        Press(Key.Left);
        Assert.False(events.HasEnergyGame(Event, Run));
        Sync();

        ToClaimPhase();
        Wait(1);
        Assert.False(Sees("GameEventWindow/bundlesButton"));
        Assert.True(Host.Run(() => events.GameEventsBadge(Event, Run)));
        Keep("claim-phase");
        Tap("GameEventWindow/enterButton");
        Assert.True(IsShown<InfoWindow>());
        Press(Key.Escape);
        Tap("GameEventWindow/rankingRewardsButton");
        Until(IsShown<LeaderboardWindow>);
        Settle();
        Press(Key.Escape);

        Sleep(Run.TimeLeft);
        Until(() => !IsShown<GameEventWindow>(), 2);
    }

    [Fact]
    public void In_the_claim_phase_offers_and_tasks_that_the_hub_hides_light_no_dot()
    {
        OpenHub();
        var (events, ui) = (Get<GameEvents>(), Get<GameUi>());
        var planks = Player.Table<GameEventConfigProvider>().Find(GameEventConfigData.GameType.blockslide)!;
        Assert.False(events.HasTaskReward(planks));
        Change(profile => (profile.GameEventsData.BlockSlide.MaxScore, profile.GameEventsData.BlockSlide.MaxScoreTasks) = (5000, 5000));
        Assert.False(events.HasTaskReward(planks));
        Change(profile => profile.GameEventsData.BlockSlide.ActivityGuid = ui.FindRun(planks.activity_name)!.Guid);
        Assert.True(events.HasTaskReward(planks));

        ToClaimPhase();

        Assert.False(Host.Run(() => events.GameEventsBadge(Event, Run)));
        Assert.False(Host.Run(() => events.GameEventsBadge(planks, ui.FindRun(planks.activity_name)!)));
    }

    [Fact]
    public void Shop_and_offers_open_and_a_move_without_stamina_leads_to_the_offers()
    {
        OpenHub();
        var offers = Get<GameEventOffers>();
        Assert.True(offers.HasDot(Event));
        Tap("GameEventWindow/shopButton");
        Assert.IsType<ShopWindow>(TopWindow);
        Press(Key.Escape);
        Tap("GameEventWindow/bundlesButton");
        Assert.IsType<BankEventsWindow>(TopWindow);
        Press(Key.Escape);

        Enter();
        Prepare(games => games.TileMerge.Multiplicator = 8);
        Change(profile => profile.Resources.Resources[Event.stamina_id] = 3);
        Press(Key.Left);
        Assert.IsType<TileMergeWindow>(TopWindow);
        Until(IsShown<BankEventsWindow>, 2);
    }

    [Fact]
    public void Home_has_a_button_into_the_hub()
    {
        Start(Sample.Veteran);
        Show<HomeMainWindow>(hideOtherWindows: true);
        var button = All<UIGoldCircleButtonWithText>("HomeMainWindow").Single(button => button.Id == GameEvents.HomeButtonPrefix + Event.gameType);
        button.Click();
        Until(IsShown<GameEventWindow>, 2);
        Assert.Equal(Run.Guid, Find<GameEventWindow>("GameEventWindow").Data.ServerData.Guid);
    }

    [Fact]
    public void The_preview_leads_into_the_hub()
    {
        OpenHub();
        Press(Key.Escape);
        var data = new GameEventsPushWindow.ShowData(Event, Run.Data);
        Show(data);
        Keep("preview");
        Assert.False(data.EnteredFeature);

        Tap("GameEventsPushWindow/enterButton");
        Settle();
        Assert.True(data.EnteredFeature);
        Assert.Equal((true, false), (TopWindow is GameEventWindow, IsShown<GameEventsPushWindow>()));
    }

    [Fact]
    public void One_list_of_tasks_has_the_count_of_barrels_in_place_of_tabs()
    {
        OpenHub();
        Show(new EventsTasksWindow.ShowData(null, Get<GameUi>().FindRun("mt_barrel_1")!.Row.group, "barrel"));
        Assert.StartsWith("0 ", Text("EventsTasksWindow/progress/spent"));
        Assert.False(Sees("EventsTasksWindow/totalScoreButton"));
        Assert.NotEmpty(All<DailyQuestElement>());
        Keep("barrel-tasks");
    }
}
