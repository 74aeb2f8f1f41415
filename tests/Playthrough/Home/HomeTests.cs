using Microsoft.Extensions.DependencyInjection.Extensions;

namespace Velmorin.Playthrough;

public class HomeTests : PlayedGame
{
    List<string> CircleIds => All<UIGoldCircleButtonWithText>("HomeMainWindow").ConvertAll(button => button.Id);

    Node? Pointed => Get<QuestGoToController>().PointsAt;

    [Fact]
    public void The_veterans_home_folds_its_circle_buttons()
    {
        OnlyTheseButtons(new HomeButtonRule(_ => true, _ => new(HasDot: false, () => Task.CompletedTask)));
        Start(Sample.Veteran);
        Show<HomeMainWindow>(hideOtherWindows: true);
        Keep("full", after: 1.5);
        var all = CircleIds;
        Assert.Equal(Player.Table<HomeMainButtonsConfigProvider>().homeMainButtons.Keys, all);

        Tap("HomeMainWindow/hideCircleButtonsBtn");
        Assert.Equal(all.Take(HomeMainWindow.CircleButtonsMinCount), CircleIds);
        Keep("folded");
        Find<HomeTile>("HomeMainWindow/familyBtn").Greet();
        Keep("greeted", after: 0.3);
        Tap("HomeMainWindow/unhideCircleButtonsBtn");
        Assert.Equal(all, CircleIds);
    }

    [Fact]
    public void The_tabs_never_blink_while_one_main_screen_goes_and_the_next_comes()
    {
        Start(Sample.Veteran);
        Show<CityMainWindow>(hideOtherWindows: true);
        Wait(1);
        var village = TopWindow!.Tree().OfType<MainChangeButton>().Single(tab => tab.TabType == (int)MainChangeController.MainType.village);
        var place = village.ToCanvas(village.Size / 2);
        _ = Get<MainScreens>().Open(MainChangeController.MainType.fellow);
        for (var frame = 0; frame < 30; frame++)
        {
            Host.Step();
            using var shot = Host.Picture();
            using var picture = SKBitmap.FromImage(shot);
            // Its dark word and its sign stand on a light board.
            Assert.Contains(Enumerable.Range(-50, 100), y => picture.GetPixel((int)place.X, (int)(Game.CanvasSize.Y - place.Y) + y).Red < 160);
        }
        Assert.IsType<FellowCollectionWindow>(TopWindow);
    }

    [Fact]
    public void A_locked_row_is_never_asked_and_a_failing_rule_costs_only_its_own_button()
    {
        List<string> asked = [];
        var lateDot = new Signal<bool>();
        OnlyTheseButtons(new HomeButtonRule(_ => true, name =>
        {
            asked.Add(name);
            return name switch
            {
                "home_main_game_event_match3" => throw new FormatException("misspelt"),
                "home_main_bundles" => new(HasDot: false, () => Windows.Show<SettingsWindow>()) { LateDot = async token => await lateDot.Wait(token) },
                _ => null,
            };
        }));
        ExpectError("The home button 'home_main_game_event_match3' is skipped");
        Start(profile => profile.Profile.PlayerRank = 3);
        Show<HomeMainWindow>(hideOtherWindows: true);

        Assert.DoesNotContain("ranking_rush", asked);
        Assert.Equal(["home_main_bundles"], CircleIds);
        Assert.False(Sees("HomeMainWindow/hideCircleButtonsBtn"));
        var button = All<UIGoldCircleButtonWithText>()[0];
        lateDot.Set(true);
        Settle();
        Assert.NotNull(button.Find<NotificationDot>());
        Keep("early");
        Tap(button);
        Assert.IsType<SettingsWindow>(TopWindow);
    }

    [Fact]
    public void The_shops_dot_waits_for_one_look()
    {
        Start(Sample.Veteran);
        var shop = Get<HardShopEntrance>();
        Assert.True(shop.HasDot);
        Host.Run(shop.Open);
        Restart();
        Assert.False(Get<HardShopEntrance>().HasDot);
    }

    [Fact]
    public void The_city_shows_the_houses_that_are_open()
    {
        Start(profile => profile.Profile.PlayerRank = 4);
        Show<CityMainWindow>(hideOtherWindows: true);
        Assert.Equal(["rankingBtn"], All<CityHouse>().Select(house => house.Name));
    }

    [Fact]
    public void A_quest_leads_to_the_city_only_once_that_is_open()
    {
        Start();
        GoTo("roaming_sum");
        Assert.False(IsShown<CityMainWindow>());
        Assert.Null(Pointed);
    }

    [Fact]
    public void A_quest_ends_its_way_at_a_walk_that_still_waited()
    {
        Start(Sample.FirstHour, (profile, _) => profile.Roaming.PreparedRoamingType = ["next_date"]);
        GoTo("roaming_sum");

        Tap(Pointed!);

        Assert.IsType<RoamingNextDateWindow>(TopWindow);
    }

    [Fact]
    public void Every_quest_of_home_and_city_finds_its_way()
    {
        NoPopups();
        Start(Sample.Veteran);
        foreach (var type in Get<HubServices>().Targets.Where(target => target.Screen == typeof(HomeMainWindow)).SelectMany(target => target.QuestTypes))
        {
            GoTo(type, ResourcesUtils.Gems);
            Assert.IsType<HomeMainWindow>(TopWindow);
        }
        GoTo("pvp_complete_fight_total");
        Assert.Equal(Find("CityMainWindow/pvpBtn"), Pointed);
        Keep("city", after: 4);

        GoTo("daily_rank_reward");
        Tap(Pointed!);
        Until(() => Pointed?.Name == "dailyRewardButton", 2);
    }

    void GoTo(string type, string modulation = "")
    {
        Host.Run(() => Get<QuestGoToController>().GoTo(new QuestProgressConfigData(type, "1", modulation)));
        Host.Step(2);
    }

    void NoPopups() => Services = services => services.RemoveAll<HomePopupStep>();

    void OnlyTheseButtons(HomeButtonRule rule) =>
        Services = services => services.RemoveAll<HomeButtonRule>().RemoveAll<HomePopupStep>().AddSingleton(rule);
}
