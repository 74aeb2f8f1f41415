using static Velmorin.SharedRules.VillageBuildingType;

namespace Velmorin.Playthrough;

public sealed class GoToTests : TownTest
{
    QuestGoToController GoTo => Get<QuestGoToController>();

    [Theory]
    [InlineData("hire_employees", "", "VillageBuildingInfo/hireButton", Market)]
    [InlineData("reach_income_total", "", "VillageBuildingInfo/hireButton", Market)]
    [InlineData("buildings_level", "", "VillageBuildingInfo/upgradeBuildingButton", Hotel)]
    [InlineData("buildings_level_total", "fishfarm", "FarmBuildingInfo/upgradeBuildingButton", null)]
    [InlineData("assign_fellow_to_building_total", "tamsin", "VillageBuildingInfo/addFellowButtons", RentalStore)]
    [InlineData("hire_employees_total", "MermaidPub", "VillageBuildPreviewPopup/notBuildIcon", null)]
    [InlineData("build_building_total", "PirateRestaurant", "VillageMainUIWindow/PirateRestaurant", null)]
    [InlineData("reach_rank_total", "", "VillageMainUIWindow/profileSmallInfo", null)]
    public void The_town_chooses_where_a_quest_is_best_done(string type, string modulation, string path, VillageBuildingType? building)
    {
        StartWithStore(workers: 3, level: 2, fellows: "tamsin");
        Change(profile => profile.Village.Buildings.AddRange([
            new() { VillageBuildingType = Hotel, level = 1, employeeCount = 2 },
            new() { VillageBuildingType = Market, level = 2, employeeCount = 2 }]));
        TapBuilding(RentalStore);

        GoTo.Lead(new(type, "1", modulation));
        Wait(1.3);

        Assert.Contains(GoTo.PointsAt, Find(path).Tree());
        Assert.True(IsInReach(GoTo.PointsAt!));
        Assert.Equal(building, (TopWindow as VillageBuildingInfo)?.Data.Building.Type);
    }

    [Fact]
    public void Hiring_leads_past_a_full_house_and_building_past_a_locked_site()
    {
        StartWithStore();
        Change(profile =>
        {
            profile.Profile.PlayerRank = 15;
            profile.Village.FindBuilding(RentalStore)!.employeeCount = Shop.MaxEmployees;
            profile.Village.Buildings.AddRange([
                new() { VillageBuildingType = Market, level = 20, employeeCount = Shop.MaxEmployees + 1 },
                new() { VillageBuildingType = PirateRestaurant, level = 20, employeeCount = Shop.MaxEmployees + 2 },
                new() { VillageBuildingType = MermaidPub, level = 20, employeeCount = Shop.MaxEmployees + 2 }]);
        });
        Go("hire_employees");
        Assert.Equal(Market, Assert.IsType<VillageBuildingInfo>(TopWindow).Data.Building.Type);

        Assert.False(Town.ViewOf(CruisePort).CanBeBuilt);
        Go("build_building_total");
        Assert.True(GoTo.PointsAt!.FindAbove<BuildingUI>()!.CanBeBuilt);

        void Go(string type)
        {
            GoTo.Lead(new(type, "6", ""));
            Wait(1.3);
        }
    }

    [Fact]
    public void The_pointer_to_hiring_goes_with_the_last_free_place_and_points_at_the_next_level_where_no_house_has_one()
    {
        StartWithStore(workers: 9);
        Give("gold", 10_000);
        Give("building_plan", 10);
        Lead();
        Assert.Same(Find("VillageBuildingInfo/hireButton"), GoTo.PointsAt);
        Tap(GoTo.PointsAt!);
        Assert.Null(GoTo.PointsAt);

        Press(Key.Escape);
        Lead();
        Assert.Same(Find("VillageBuildingInfo/upgradeBuildingButton"), GoTo.PointsAt);
        Tap(GoTo.PointsAt!);
        Press(Key.Enter);
        Press(Key.Escape);
        Assert.IsType<VillageBuildingInfo>(TopWindow);
        Assert.Null(GoTo.PointsAt);

        void Lead()
        {
            GoTo.Lead(new("hire_employees_total", "450", ""), isDone: () => false);
            Wait(1.3);
        }
    }

    [Theory]
    [InlineData("complete_main_quest_only_go_to", "VillageMainUIWindow/questInfoBadge")]
    [InlineData("daily_rank_reward", "VillageMainUIWindow/profileSmallInfo")]
    public void While_home_is_locked_the_town_has_the_same(string type, string path)
    {
        StartWithStore();
        Show<FellowCollectionWindow>(hideOtherWindows: true);

        GoTo.Lead(new(type, "1", ""));
        Wait(1.3);

        Assert.Contains(GoTo.PointsAt, Find(path).Tree());
    }

    [Fact]
    public void A_fellow_is_led_to_the_place_that_is_still_free()
    {
        StartWithStore(workers: 10, fellows: ["tamsin", "linh"]);
        Change(profile => profile.Village.FindBuilding(RentalStore)!.fellows.Add("tamsin"));

        GoTo.Lead(new("assign_fellow_to_building_total", "2", ""));
        Wait(1.3);

        Assert.Same(Find("VillageBuildingInfo/addFellowButtons").Children[1], GoTo.PointsAt);
    }

    [Fact]
    public void With_nobody_to_send_to_work_the_way_leads_to_the_fellow_of_the_rank_and_then_to_his_place()
    {
        StartWithStore(workers: 3, fellows: "tamsin");
        Change(profile =>
        {
            profile.Profile.PlayerRank = 3;
            profile.Village.FindBuilding(RentalStore)!.fellows.Add("tamsin");
            profile.Village.Buildings.Add(new() { VillageBuildingType = MermaidPub, level = 1 });
        });

        GoTo.Lead(new("assign_fellow_to_building_total", "3", ""));
        Wait(0.5);
        Tap(GoTo.PointsAt!);
        Wait(0.5);
        Assert.Same(Find("ProfileWindow/fellowsButton"), GoTo.PointsAt);

        Execute(new ProfileAddFellowForRankCommand { FellowId = "joren" });
        GoTo.Lead(new("assign_fellow_to_building_total", "3", ""));
        Wait(1.3);
        Assert.Equal(MermaidPub, (TopWindow as VillageBuildingInfo)?.Data.Building.Type);
    }

    [Fact]
    public void A_quest_for_a_housemate_points_at_the_card_that_says_where_to_meet_them()
    {
        Start();

        GoTo.Lead(new("has_family_total", "1", "rafe"));
        Wait(1);
        Tap(GoTo.PointsAt!);

        Assert.Equal("rafe", Find<FamilyInfoWindow>(nameof(FamilyInfoWindow)).Data.Id);
        Assert.True(Sees("FamilyInfoWindow/lockedPage/sourceButton"));
    }

    [Fact]
    public void The_last_go_to_has_the_pointer_and_a_window_of_its_own_accord_never_takes_it()
    {
        StartWithStore();
        GoTo.Lead(new("build_building_total", "1", "Market"));
        GoTo.Lead(new("collect_resource_from_farm", "1", ""));
        GoTo.TryShowCustomPing(Town.ViewOf(RentalStore));

        Wait(0.1);
        Assert.True(GoTo.IsOnTheWay);
        Wait(3.1);
        Assert.False(GoTo.IsOnTheWay);
        Assert.Same(Town.ViewOf(FishFarm), GoTo.PointsAt);
        Wait(0.2);
        Assert.Null(GoTo.PointsAt);
        GoTo.TryShowCustomPing(Town.ViewOf(RentalStore));
        Wait(0.4);
        Assert.Same(Town.ViewOf(RentalStore), GoTo.PointsAt);
    }

    [Fact]
    public void On_the_way_to_the_towns_quest_the_pointer_stays_until_it_is_done()
    {
        StartWithStore(workers: 3);
        Change(profile => profile.Village.VillageQuestId["village"] = 4);
        Give("gold", 10_000);

        Tap("VillageMainUIWindow/questInfoBadge");
        Tap("VillageQuestInfo/goToButton");
        Wait(10);
        Assert.Same(Find("VillageBuildingInfo/hireButton"), GoTo.PointsAt);

        Tap(GoTo.PointsAt!);
        Wait(1);
        Assert.Same(Find("VillageBuildingInfo/hireButton"), GoTo.PointsAt);
        Tap(GoTo.PointsAt!);
        Wait(0.5);
        Assert.Null(GoTo.PointsAt);
    }

    [Fact]
    public void A_type_without_a_place_leads_nowhere()
    {
        ExpectError("Can't find questType with name: juggle");
        Start();

        Host.Run(() => GoTo.GoTo(new("active_days_without_pass", "1", "")));
        Host.Run(() => GoTo.GoTo(new("juggle", "1", ""), customWindowProvider: () => throw new InvalidOperationException()));

        Assert.Same(Town, TopWindow);
    }
}
