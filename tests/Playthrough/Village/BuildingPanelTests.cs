using static Velmorin.SharedRules.VillageBuildingType;

namespace Velmorin.Playthrough;

public sealed class BuildingPanelTests : TownTest
{
    const string Panel = "VillageBuildingInfo/";

    [Theory]
    [InlineData(6, 1, 6, 4)]
    [InlineData(1, 3, 3, 3)]
    [InlineData(1, 3, 12, 10)]
    public void Hiring_ten_takes_as_many_as_there_is_room_and_gold_for(int workers, int level, int goldFor, int hired)
    {
        StartWithStore(workers, level);
        SetGold(Shop.PriceToHire(goldFor));
        TapBuilding(RentalStore);

        Tap(Panel + "x10HireCheckBox");
        Assert.Contains("/" + Shop.PriceToHire(10).Short(), Text(Panel + "hireButton"));
        Tap(Panel + "hireButton");

        Assert.Equal(workers + hired, Shop.Record.employeeCount);
        Assert.Equal($"{workers + hired}/{Shop.MaxEmployees}", Text(Panel + "employeeBar"));
    }

    [Fact]
    public void Hiring_says_what_is_missing()
    {
        StartWithStore(workers: 9, quest: 4);
        SetGold(Shop.PriceToHire(1) - 1);
        TapBuilding(RentalStore);

        Tap(Panel + "x10HireCheckBox");
        Assert.False(Find<UICheckBox>(Panel + "x10HireCheckBox").State);
        Tap(Panel + "hireButton");
        Assert.IsType<NotEnoughWindow>(TopWindow);

        Press(Key.Escape);
        Give("gold", 1_000_000);
        Tap(Panel + "hireButton");
        Tap(Panel + "hireButton");
        AssertReads("InfoWindow", Said("#info_window_limit_employees_reached"));
        Assert.Equal(10, Shop.Record.employeeCount);
    }

    [Fact]
    public void The_choice_of_ten_outlives_the_program()
    {
        StartWithStore();
        TapBuilding(RentalStore);
        Tap(Panel + "x10HireCheckBox");

        Restart();
        TapBuilding(RentalStore);

        Assert.True(Find<UICheckBox>(Panel + "x10HireCheckBox").State);
    }

    [Fact]
    public void A_fellow_takes_a_free_place_from_wherever_they_worked()
    {
        var diligent = Sheets.GetConfigDataProvider<FellowDataProvider>().FellowDictionary.Values.Where(one => one.Type == CoreType.Diligent);
        var (first, second) = (diligent.First().Id, diligent.ElementAt(1).Id);
        StartWithStore(fellows: [first, second]);
        Change(profile => profile.Village.Buildings.Add(new() { VillageBuildingType = Hotel, level = 1, employeeCount = 1, fellows = [second] }));
        TapBuilding(RentalStore);
        Tap(All<AddFellowButton>()[^1]);
        Assert.Contains(Said("#building_name_rentalstore"), Get<FlyText>().Find<Label>()!.Text);
        Assert.False(Sees(Panel + "fellowsPage"));
        Tap(All<AddFellowButton>()[0]);
        var cards = All<WorkerCard>(Panel + "fellowsPage/unlockedFellows");
        AssertReads(Panel + "fellowsPage", Said("#fellow_is_working_in", Said("#building_name_hotel")));

        Tap(cards[0]);
        Tap(cards[1]);
        AssertReads("InfoWindow", Said("#members_limit"));
        Press(Key.Escape);
        Tap(cards[0]);
        Tap(cards[1]);

        Assert.Equal([second], Shop.Record.fellows);
        Assert.Empty(Profile.Village.FindBuilding(Hotel)!.fellows);
        Press(Key.Escape);
        Assert.True(Sees(Panel + "hireButton"));
        Press(Key.Escape);
        Assert.Same(Town, TopWindow);
    }

    [Theory]
    [InlineData(3, "#village_building_earnings_mult_later", 10, 200)]
    [InlineData(9, "#village_building_earnings_mult_next", 200)]
    public void The_panel_says_when_the_multiplier_rises(int level, string promise, params object[] values)
    {
        StartWithStore(level: level);
        TapBuilding(RentalStore);

        Assert.Equal(Said(promise, values), Text(Panel + "incomeMultiplierTextNext"));
    }

    [Fact]
    public void The_farms_panel_stays_open_for_the_next_level()
    {
        StartWithStore();
        Give("gold", 1_000_000);
        Show<FarmBuildingInfo>();
        for (var level = 2; level <= 3; level++)
        {
            Tap("FarmBuildingInfo/upgradeBuildingButton");
            Assert.IsType<ConstructionCompletedPopup>(TopWindow);
            Press(Key.Escape);
            Assert.Equal(level, Profile.Village.FindBuilding(FishFarm)!.level);
        }
    }

    [Fact]
    public void At_the_highest_level_there_is_nothing_to_upgrade()
    {
        StartWithStore(level: 99);
        Give("building_plan", 1_000_000);
        TapBuilding(RentalStore);

        Tap(Panel + "upgradeBuildingButton");
        Press(Key.Enter);
        Press(Key.Escape);

        Assert.Equal(Said("#village_building_building_level_number", 100), Text(Panel + "lvlText"));
        Assert.False(Sees(Panel + "upgradeBuildingButton"));
        Keep();
    }
}
