using static Velmorin.SharedRules.VillageBuildingType;

namespace Velmorin.Playthrough;

public sealed class TownTests : TownTest
{
    const string Badge = "VillageMainUIWindow/questInfoBadge";

    [Fact]
    public void The_towns_pictures_go_only_when_the_player_stays_away()
    {
        const int Houses = 19;
        StartInTown(Sample.FirstHour);
        var inTown = Game.Assets.OpenHandles;
        Open(MainChangeController.MainType.fellow, seconds: 10);
        Open(MainChangeController.MainType.village, seconds: 10);
        Open(MainChangeController.MainType.fellow, seconds: 10);
        var afterALook = Game.Assets.OpenHandles;

        Wait(10);
        Assert.InRange(Game.Assets.OpenHandles, 0, afterALook - Houses);

        Open(MainChangeController.MainType.village, seconds: 20);
        Assert.InRange(Game.Assets.OpenHandles, inTown, inTown + Houses);

        void Open(MainChangeController.MainType screen, double seconds)
        {
            Host.Run(() => Get<MainScreens>().Open(screen));
            Wait(seconds);
        }
    }

    [Fact]
    public void A_new_player_builds_hires_and_upgrades_by_taps_and_is_paid_for_the_night()
    {
        var tutorial = new Listener();
        Services = services => services.AddSingleton<ITutorialModule>(tutorial);
        Start();

        Tap("VillageMainUIWindow/FishFarm");
        Tap(Badge);
        while (Profile.Statistic.CollectResourceFromFarmTotal < 5) Tap("VillageMainUIWindow/FishFarm");
        Tap(Badge);
        FollowQuest();
        TapPointed();
        Tap("VillageBuildPreviewPopup/buildButton");
        Press(Key.Escape);
        Tap(Badge);

        FollowQuest();
        while (Shop.Record.employeeCount < 5)
        {
            Until(() => Player.Count("gold") >= Shop.PriceToHire(1));
            Tap("VillageBuildingInfo/hireButton");
        }
        Press(Key.Escape);
        Tap(Badge);

        FollowQuest();
        TapPointed();
        Tap(All<WorkerCard>()[0]);
        Tap("VillageBuildingInfo/hideButton");
        Tap(Badge);

        FollowQuest();
        TapPointed();
        Tap("VillageBuildingUpgradePopup/upgradeBuildingButton");
        Assert.Equal(2, Shop.Level);
        Assert.Superset(new HashSet<string> { "MainShownAfterLoading", "QuestClaimed_village_5", "ShowBuildingInfo_RentalStore" }, tutorial.Heard);

        Sync();
        var gold = Player.Count("gold");
        var last = Profile.Resources.LastProducedGoldTime.ToDateTimeISOFormat();
        tutorial.Heard.Clear();
        Restart(away: TimeSpan.FromHours(7));

        var paidUntil = Profile.Resources.LastProducedGoldTime.ToDateTimeISOFormat();
        var earned = GoldCalculator.GetOfflineGoldRewards(Profile, Player.Rules, paidUntil, last);
        Assert.InRange(paidUntil - last, TimeSpan.FromHours(7), TimeSpan.FromHours(7.01));
        Assert.Equal(gold + earned, Player.Count("gold"));
        Wait(1);
        Assert.Equal(earned.Short(), Text("OfflineRewardsWindow/amountText"));
        Tap("OfflineRewardsWindow/okButton");
        Assert.Same(Town, TopWindow);
        Assert.Contains("MainShownAfterLoading", tutorial.Heard);
    }

    [Fact]
    public void Gold_comes_every_second_and_a_long_sleep_is_paid_up_to_the_limit()
    {
        StartWithStore();
        Give("gold", 100);
        Execute(new HireVillageBuildingCommand { VillageBuildingType = RentalStore, Count = 1 });
        Wait(1.1);
        var income = GoldCalculator.GetTotalGoldIncomeValue(Profile) + GoldCalculator.GetFarmAutoTapIncomeValue(Profile, Player.Rules);

        Assert.InRange(Gained(() => Wait(4.04)), 4 * income, 5 * income);
        Assert.Equal(8 * 3600 * income, Gained(() => Sleep(TimeSpan.FromHours(20))));

        ulong Gained(Action passing)
        {
            var before = Player.Count("gold");
            passing();
            return Player.Count("gold") - before;
        }
    }

    [Fact]
    public void A_clock_that_was_ahead_once_ends_no_earnings()
    {
        StartWithStore();
        Give("gold", 100);
        Execute(new HireVillageBuildingCommand { VillageBuildingType = RentalStore, Count = 1 });
        foreach (var days in new[] { 365, -365 })
        {
            Time.AdjustTime(Time.GetUtcNow().AddDays(days));
            Restart();
            Wait(1.1);
        }
        var (before, gold) = (Player.Now, Player.Count("gold"));

        Restart(away: TimeSpan.FromHours(7));

        Assert.InRange(Player.Now - before, TimeSpan.FromHours(6.99), TimeSpan.FromHours(7.01));
        Assert.InRange(Player.Count("gold") - gold, 25_000 * GoldCalculator.GetTotalGoldIncomeValue(Profile), ulong.MaxValue);
        Sync();
        Restart(away: TimeSpan.FromDays(400));
        Assert.Equal(Time.GetUtcNow().UtcDateTime, Player.Now);
    }

    [Fact]
    public void A_rise_stands_below_the_income_whatever_window_comes()
    {
        StartWithStore();
        Give("gold", 10_000);
        for (var i = 0; i < 2; i++)
            Execute(new HireVillageBuildingCommand { VillageBuildingType = VillageBuildingType.RentalStore, Count = 1 });
        Show(new ConstructionCompletedPopup.ShowData(new(Player, VillageBuildingType.RentalStore)));

        var (rise, income) = (Game.Root.Find<IncomePowerIncreasePopup>()!.Find("incomeContainer")!, Game.Root.Find<EarningTooltipPanel>()!);
        Assert.True(rise.ToCanvas(rise.Size).Y < income.ToCanvas(Vector2.Zero).Y);
        Assert.InRange(rise.ToCanvas(Vector2.Zero).X, income.ToCanvas(Vector2.Zero).X, income.ToCanvas(income.Size).X);
    }

    [Fact]
    public void New_garden_scenes_light_the_players_dot_at_home_and_not_in_town()
    {
        StartWithStore();
        Execute(new ProfileClaimDailyRewardCommand());
        Assert.True(HasDot<HomeMainWindow>());
        Assert.False(HasDot<VillageMainUIWindow>());

        bool HasDot<TWindow>() where TWindow : UIWindowBase => Show<TWindow>(hideOtherWindows: true).Find<ProfileSmallInfo>()!.Find<NotificationDot>() is not null;
    }

    [Fact]
    public void Over_a_panel_a_rise_stands_in_its_head_also_when_a_dialog_over_it_brought_it()
    {
        const float Foot = 156;
        StartWithStore(fellows: "tamsin");
        Give("gold", 10_000);
        Show(new FellowInfoWindow.ShowData("tamsin"));
        var dialog = Show(new InfoWindow.ShowData("Done"));
        Execute(new HireVillageBuildingCommand { VillageBuildingType = RentalStore, Count = 1 });
        dialog.HideWindow();
        Wait(0.8);

        var popup = Game.Root.Find<IncomePowerIncreasePopup>()!;
        Assert.InRange(popup.ToCanvas(Vector2.Zero).Y, Game.CanvasSize.Y - Foot, Game.CanvasSize.Y);
        Assert.InRange(popup.ToCanvas(popup.Size).Y, Game.CanvasSize.Y - Foot, Game.CanvasSize.Y);
    }

    [Fact]
    public void Rises_that_follow_each_other_are_shown_together()
    {
        StartWithStore();
        Give("gold", 10_000);
        var first = Hire();
        Assert.Null(Game.Root.Find<IncomePowerIncreasePopup>());

        Hire();
        Assert.Equal(Said("#income_description_short", Hire() - first), Rise());
        Wait(2);
        Assert.Null(Game.Root.Find<IncomePowerIncreasePopup>());
        var before = GoldCalculator.GetTotalGoldIncomeValue(Profile);
        Assert.Equal(Said("#income_description_short", Hire() - before), Rise());

        string Rise() => ((Label)Game.Root.Find<IncomePowerIncreasePopup>()!.Find("incomeContainer/upText")!).Text;

        ulong Hire()
        {
            Execute(new HireVillageBuildingCommand { VillageBuildingType = RentalStore, Count = 1 });
            Wait(0.5);
            return GoldCalculator.GetTotalGoldIncomeValue(Profile);
        }
    }

    [Fact]
    public void A_rise_makes_way_for_a_scene_and_comes_again_after_it()
    {
        StartWithStore(fellows: "tamsin");
        Give("gold", 10_000);
        Execute(new HireVillageBuildingCommand { VillageBuildingType = RentalStore, Count = 1 });
        Wait(0.5);
        Assert.NotNull(Game.Root.Find<IncomePowerIncreasePopup>());

        _ = Get<DialogueModule>().ShowDialogueSequence("meet_kofi");
        Wait(0.8);
        Assert.IsType<DialogueWindow>(TopWindow);
        Assert.Null(Game.Root.Find<IncomePowerIncreasePopup>());

        Tap("DialogueWindow/SkipButton");
        Until(() => Game.Root.Find<IncomePowerIncreasePopup>() is not null, 3);
    }

    [Fact]
    public void The_embassy_has_no_site_before_its_time_and_is_built_by_one_tap()
    {
        StartWithStore(quest: 16);
        Change(profile => profile.Village.Buildings.Add(new() { VillageBuildingType = PirateRestaurant, level = 1 }));
        Town.InitBuildings();
        Assert.False(Sees("VillageMainUIWindow/Embassy"));

        Change(profile => profile.Village.VillageQuestId["village"] = 17);
        Town.InitBuildings();
        TapBuilding(Embassy);

        Assert.Equal(Said("#level") + " 0 1", Text("ConstructionCompletedPopup/progress"));
        Assert.True(Sees("VillageMainUIWindow/EmbassyMarks/unionHallShowButton"));
    }

    [Fact]
    public void An_embassy_that_cannot_be_paid_is_neither_built_nor_celebrated()
    {
        Sheets = With(Changed<VillageConfigDataProvider>("build_building_total,1,PirateRestaurant,0,0,", "build_building_total,1,PirateRestaurant,0,900000,"));
        StartWithStore(quest: 17);

        TapBuilding(Embassy);

        Assert.IsType<NotEnoughWindow>(Windows.LastOpenedWindow);
        Assert.Null(Profile.Village.FindBuilding(Embassy));
        Assert.False(Windows.IsWindowShown<ConstructionCompletedPopup>());
    }

    [Fact]
    public void Nothing_smokes_or_turns_over_a_plot_before_its_house_is_built()
    {
        Start();
        var farm = Town.ViewOf(FishFarm);
        Assert.Equal(0, PuffsOverFarm());
        Assert.Empty(All<SlowRotateFarm>());

        TapBuilding(FishFarm);

        Assert.Equal(2, PuffsOverFarm());
        Assert.Single(All<SlowRotateFarm>());

        int PuffsOverFarm() => All<Picture>().Count(puff =>
            puff.Address == "smoke-puff" && Vector2.Distance(puff.ToCanvas(puff.Size / 2), farm.ToCanvas(farm.Size / 2)) < farm.Size.X * 0.75f);
    }

    [Fact]
    public void The_map_follows_hand_wheel_and_two_fingers_unless_it_is_blocked()
    {
        Start();
        var (map, middle) = (Town.Map, new Vector2(960, 600));
        map.LookAt(new(1440, 810), 1);

        Host.Drag(middle, middle + new Vector2(120, 0));
        Wait(2);
        Assert.InRange(map.Center.X, 960, 1320);
        Game.Input.WheelTurned(middle, 20);
        Wait(0.5);
        Assert.Equal(VillageMap.MaxZoom, map.Zoom);
        // As a touchpad does.
        for (var i = 0; i < 40; i++)
        {
            Game.Input.WheelTurned(middle, -0.1f);
            Host.Step();
        }
        Assert.InRange(map.Zoom, 0.5f, VillageMap.MaxZoom * 0.75f);
        map.LookAt(map.Center, VillageMap.MaxZoom);

        Game.Input.PointerPressed(middle, finger: 1);
        Game.Input.PointerPressed(middle + new Vector2(420, 0), finger: 2);
        foreach (var apart in new[] { 400, 300 })
        {
            Game.Input.PointerMoved(middle + new Vector2(apart, 0), finger: 2);
            Host.Step();
        }
        Game.Input.PointerReleased(middle, finger: 1);
        Game.Input.PointerReleased(middle, finger: 2);
        Assert.Equal(1.125f, map.Zoom, 0.001f);

        Town.AddManualScrollBlocker("lesson");
        Host.Run(() => Town.ScrollToTarget(Vector2.Zero, 1, 0.2f, Ease.OutCubic));
        Host.Drag(middle, middle - new Vector2(300, 0));
        Game.Input.WheelTurned(middle, 1);
        Wait(0.5);
        Assert.Equal((1, 960), (map.Zoom, map.Center.X));
    }

    [Fact]
    public void The_panel_of_a_quest_says_its_number_and_promises_what_the_claim_gives()
    {
        StartWithStore();
        var (quests, next) = (Player.Table<VillageQuestsRoadmapConfigProvider>().GetQuests("village"), Get<VillageQuestsRoadmapService>());
        var first = ShowQuest(quests[8].id);
        Keep("quest", after: 1);
        Assert.Equal([.. quests[8].rewards.Select(reward => reward.ToString()), next.GetRewards("village")[^1].ToString()], first);
        Assert.Empty(ShowQuest(quests[^1].id));
        Keep("last-quest", after: 1);

        List<string> ShowQuest(int id)
        {
            Change(profile => profile.Village.VillageQuestId["village"] = id);
            Show(new VillageQuestInfo.ShowData("village"));
            AssertReads("VillageQuestInfo/title", Said("#label_village_quest_number", id));
            return All<RewardVisual>().ConvertAll(card => card.Reward!.ToString());
        }
    }

    [Theory]
    [InlineData(VillageMap.MinZoom)]
    [InlineData(0.9f)]
    [InlineData(VillageMap.MaxZoom)]
    public void Every_building_and_plate_can_be_reached_and_no_plate_covers_another(float zoom)
    {
        Start(profile => profile.Village.Buildings.AddRange(Enum.GetValues<VillageBuildingType>()
            .Select(type => new VillageBuildingServerData { VillageBuildingType = type, level = 100, employeeCount = 505 })));
        var views = Enum.GetValues<VillageBuildingType>().Select(Town.ViewOf).ToList();

        Assert.All(views.SelectMany(view => new[] { view, view.Marks.Find("plateButton")! }, (view, part) => (view, part)), one =>
            Assert.Contains([0, -200, 200], lower =>
            {
                Town.Map.LookAt(one.view.Plot.Ground + new Vector2(0, lower), zoom);
                Game.Root.LayoutNow();
                return one.part.Tree().Contains(Game.Input.Hit(one.part.ToCanvas(one.part.Size / 2)));
            }));

        var texts = Get<LocalizationManager>();
        foreach (var language in texts.GetSupportedLanguages())
        {
            texts.ChangeLanguage(language);
            Assert.Empty(WindowChecks.Faults(Town.Map));
            var plates = All<BuildingPlate>().Select(plate => (plate.Path, Corners: plate.Corners()))
                .Select(plate => (plate.Path, Area: new SKRect(plate.Corners[0].X, plate.Corners[0].Y, plate.Corners[2].X, plate.Corners[2].Y))).ToList();
            Assert.All(plates, plate => Assert.Single(plates, other => other.Area.IntersectsWith(plate.Area)));
        }
    }

    [Fact]
    public void A_double_click_claims_a_quest_and_leaves_the_next_one_alone()
    {
        StartInTown(Sample.Veteran);
        Wait(1);
        var (badge, claimed) = (Find<UIButton>("VillageMainUIWindow/questEpicInfoBadge"), Profile.Village.VillageQuestId["epic"]);

        Host.DoubleClick(badge.ToCanvas(badge.Size / 2));
        Wait(1);

        Assert.Equal((claimed + 1, nameof(VillageMainUIWindow)), (Profile.Village.VillageQuestId["epic"], TopWindow!.Name));
    }

    void FollowQuest()
    {
        Tap(Badge);
        Tap("VillageQuestInfo/goToButton");
        Wait(1.2);
    }

    void TapPointed() => Tap(Get<QuestGoToController>().PointsAt!);

    sealed class Listener : ITutorialModule
    {
        public HashSet<string> Heard { get; } = [];

        public void Trigger(string trigger) => Heard.Add(trigger);
    }
}
