namespace Velmorin.SharedRules.Tests;

public sealed class VillageBuildingsTests
{
    const VillageBuildingType Store = VillageBuildingType.RentalStore;

    static DualRun Village() => new DualRun(player =>
    {
        player.AddFellow(new() { Id = "tamsin", Level = 1 });
        player.AddFellow(new() { Id = "kofi", Level = 1 });
    }).Give("gold", 1000).Run(Build(VillageBuildingType.FishFarm), Build(Store));

    static AddVillageBuildingCommand Build(VillageBuildingType type) => new() { VillageBuildingType = type };
    static LevelUpVillageBuildingCommand LevelUp(VillageBuildingType type) => new() { VillageBuildingType = type };
    static HireVillageBuildingCommand Hire(int count, VillageBuildingType type = Store) => new() { VillageBuildingType = type, Count = count };
    static SetFellowsVillageBuildingCommand Assign(VillageBuildingType type, params string[] fellows) =>
        new() { VillageBuildingType = type, Fellows = [.. fellows] };

    static ulong Gold(DualRun run) => run.Profile.GetResourceCount("gold", run.Rules);

    [Fact]
    public void Employees_and_levels_raise_the_income()
    {
        var run = Village();
        var store = run.Profile.Village.Buildings[1];
        Assert.Equal((10UL, 940UL), (run.Profile.Statistic.IncomeBuildings, Gold(run)));

        // The 2nd, 3rd and 4th employee.
        run.Run(Hire(3));
        Assert.Equal((40UL, 940UL - 52 - 92 - 148), (store.income, Gold(run)));

        run.Give("building_plan", 1).Run(LevelUp(Store)).AssertRefused(LevelUp(Store), "");
        Assert.Equal((2, 44UL), (store.level, store.income));

        // Each level of the farm adds 3 % to every other building.
        run.Give("gold", 1500).Run(LevelUp(VillageBuildingType.FishFarm)).AssertEqual();
        Assert.Equal((45UL, 45UL, 0UL), (store.income, run.Profile.Statistic.MaxIncome, run.Profile.Village.Buildings[0].income));
    }

    [Fact]
    public void The_room_of_a_building_does_not_limit_a_hire()
    {
        var run = Village().Give("gold", 1_000_000_000_000);
        var room = run.Rules.Config<VillageConfigDataProvider>(run.Profile).buildings[Store].GetMaxEmployeesCount(1);

        run.Run(Hire(room + 1)).AssertEqual();

        Assert.Equal(room + 2, run.Profile.Village.Buildings[1].employeeCount);
    }

    [Fact]
    public void A_level_multiplies_what_the_employees_earn()
    {
        var store = new VillageBuildingConfigData { villageBuildingType = Store, employee_income = [10], income_multiplier = [1, 3] };
        var run = new DualRun(player => player.Village.Buildings.Add(new() { VillageBuildingType = Store, level = 2, employeeCount = 4 }),
            content: TestContent.With(new VillageConfigDataProvider { buildings = new() { [Store] = store } }));
        Assert.Equal(120UL, run.Rules.GoldCalculator.GetIncomeValueByBuilding(Store, run.Profile));
    }

    [Fact]
    public void A_fellow_works_in_one_building()
    {
        var run = Village().Give("gold", 1_000_000).Run(Build(VillageBuildingType.Market), Assign(Store, "tamsin", "kofi"));
        var income = run.Profile.Statistic.IncomeBuildings;
        run.Run(Assign(VillageBuildingType.Market, "kofi", "kofi"));
        Assert.Equal(["tamsin"], run.Profile.Village.Buildings[1].fellows);
        Assert.Equal(["kofi"], run.Profile.Village.Buildings[2].fellows);
        Assert.NotEqual(income, run.Profile.Statistic.IncomeBuildings);
        run.Run(Assign(Store)).AssertEqual();
        Assert.Empty(run.Profile.Village.Buildings[1].fellows);
    }

    public static TheoryData<ICommandData, string> Refusals => new()
    {
        { Build(Store), "already built" },
        { Build(VillageBuildingType.Casino), "doesn't have enough gold to build Casino" },
        { Build((VillageBuildingType)99), "99" },
        { LevelUp(VillageBuildingType.Market), "no building Market" },
        { LevelUp(Store), "" },
        { LevelUp(VillageBuildingType.Embassy), "configData.max_level >= serverData.level for Embassy" },
        { Hire(0), "Can't hire 0" },
        { Hire(-5), "Can't hire -5" },
        { Hire(int.MaxValue), "Can't hire 2147483647" },
        { Hire(2_000_000_000), "doesn't have enough gold to hire 2000000000" },
        { Hire(2_000_000_000, VillageBuildingType.Embassy), "Can't hire 2000000000" },
        { Hire(10), "doesn't have enough gold to hire 10 employees for building RentalStoreprofile.GetResourceCount(ResourcesUtils.Gold) < price (940 < " },
        { Hire(1, VillageBuildingType.Market), "no building Market" },
        { Assign(Store, "tamsin", "amara"), "Player doesn't have fellow amara" },
    };

    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void Refused(ICommandData command, string reason)
    {
        var run = Village();
        run.Run(Build(VillageBuildingType.Embassy));
        run.AssertRefused(command, reason);
    }

    [Fact]
    public void Fellows_raise_the_limit_of_ordinary_buildings_only()
    {
        var levelLimit = new VillageBuildingLevelLimitBuffCalculator();
        levelLimit.RegisterBuffs("Fellow", additionBuff: (_, _) => 2.7m);
        int Limit(VillageBuildingType type) =>
            VillageCommandProcessor.GetBuildingMaxLevel(new(), new() { villageBuildingType = type, max_level = 10 }, levelLimit);

        Assert.Equal((12, 10, 10), (Limit(Store), Limit(VillageBuildingType.FishFarm), Limit(VillageBuildingType.Embassy)));
    }

    [Fact]
    public void Lists_by_level_end_with_their_last_entry()
    {
        var building = new VillageBuildingConfigData { employee_income = [5, 8, 12], bonus = [25], auto_tap = [0], upgrade_cost = [1, 2, 3, 4, 5] };
        Assert.Equal((8, 12, 0.25m), (building.GetEmployeeIncome(2), building.GetEmployeeIncome(7), building.GetBonus(7)));
        Assert.Equal((true, false), (building.HasNextLevel(3), building.HasNextLevel(4)));
    }
}
