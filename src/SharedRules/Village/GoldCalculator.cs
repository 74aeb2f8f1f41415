namespace Velmorin.SharedRules;

/// <summary>
/// Gold a second of buildings and ambassadors. This file: what one building earns. Beside it: the totals, which the
/// profile keeps, the gold of an absence, and how the screens write numbers.
/// </summary>
public sealed partial class GoldCalculator
{
    const string MonthlyCardBuff = nameof(MonthlyCardCommandProcessor);

    readonly RulesHost rules;

    public GoldCalculator(RulesHost rules)
    {
        this.rules = rules;
        rules.VillageBuildingBuffCalculator.RegisterBuffs("upgrade", baseMultBuff: UpgradeBuildingIncomeBuff);
        rules.VillageBuildingBuffCalculator.RegisterBuffs("fishfarm", baseMultBuff: FarmBuildingIncomeBuff);
    }

    /// <summary>A building of the profile with its row of the village sheet.</summary>
    public sealed record BuildingWrapper(VillageBuildingServerData ServerData, VillageBuildingConfigData configData)
    {
        public ulong VillageBuildingIncome => ServerData.income;
    }

    /// <summary>Null when the player hasn't built it.</summary>
    public BuildingWrapper? GetBuildingWrapper(VelmorinGameProfile profile, VillageBuildingType type) =>
        profile.Village.FindBuilding(type) is { } building ? Wrap(profile, building) : null;

    /// <summary>Worked out afresh; 0 when the player hasn't built it.</summary>
    public ulong GetIncomeValueByBuilding(VillageBuildingType type, VelmorinGameProfile profile) =>
        GetBuildingWrapper(profile, type) is { } building ? GetIncomeValueByBuilding(building, profile) : 0;

    public ulong GetIncomeValueByBuilding(BuildingWrapper building, VelmorinGameProfile profile)
    {
        var baseIncome = EmployeesBuildingIncomeBuff(profile, building) +
            rules.FellowModule.FellowBuildingBaseValueIncomeAdditionBuff(profile, building);
        return (ulong)rules.VillageBuildingBuffCalculator.Evaluate(profile, building, baseIncome);
    }

    public decimal EmployeesBuildingIncomeBuff(VelmorinGameProfile profile, BuildingWrapper building)
    {
        var server = building.ServerData;
        if (FindConfig(profile, server.VillageBuildingType) is { } config)
        {
            return (long)server.employeeCount * config.GetEmployeeIncome(server.level);
        }
        LogUtil.LogError(this, $"[GoldCalculator] Can't find building config for {server.VillageBuildingType}");
        return 0;
    }

    public decimal UpgradeBuildingIncomeBuff(VelmorinGameProfile profile, BuildingWrapper building)
    {
        var server = building.ServerData;
        if (FindConfig(profile, server.VillageBuildingType) is { } config) return config.GetIncomeMultiplier(server.level) - 1;
        LogUtil.LogError(this, $"Can't find building config for {server.VillageBuildingType}");
        return 0;
    }

    /// <summary>The farm raises the income of every other building alike.</summary>
    public decimal FarmBuildingIncomeBuff(VelmorinGameProfile profile, BuildingWrapper building) =>
        GetBuildingWrapper(profile, VillageBuildingType.FishFarm) is { } farm ? farm.configData.GetBonus(farm.ServerData.level) : 0;

    /// <summary>Gold a second of the taps that nobody has to do.</summary>
    public static ulong GetFarmAutoTapIncomeValue(VelmorinGameProfile profile, RulesHost rules)
    {
        if (profile.Village.FindBuilding(VillageBuildingType.FishFarm) is not { } farm) return 0;
        var config = rules.Config<VillageConfigDataProvider>(profile).buildings[VillageBuildingType.FishFarm];
        return (ulong)Math.Max(config.GetAutoTap(farm.level), 0) * (ulong)config.GetEmployeeIncome(farm.level);
    }

    /// <summary>What a fellow's power earns in all buildings together.</summary>
    public ulong GetIncomeValueForFellow(decimal fellowPower, VelmorinGameProfile profile)
    {
        var income = 0UL;
        foreach (var building in IncomeBuildings(profile))
        {
            var calculator = rules.VillageBuildingBuffCalculator;
            var multiplier = calculator.CalculateBuffValue(profile, building, calculator.FinalMultipliers);
            income += (ulong)Math.Floor(fellowPower / 1000 * (1 + multiplier));
        }
        return income;
    }

    /// <summary>Where a building's income comes from. The cards are left out while the player can't know of them.</summary>
    public List<(string BuffId, decimal Value)> GetBuildingIncomeBuffs(BuildingWrapper building, VelmorinGameProfile profile,
        StatBuffCalculationType kind)
    {
        var buffs = rules.VillageBuildingBuffCalculator.GetBuffValues(profile, building, kind, showZeroValues: true);
        if (!rules.Config<Constants>(profile).monthly_card_page_unlock.IsUnlocked(profile, rules.QuestProgressController))
        {
            buffs.RemoveAll(buff => buff.BuffId == MonthlyCardBuff);
        }
        return buffs;
    }

    /// <summary>The buildings with an income of their own, one of each type.</summary>
    IEnumerable<BuildingWrapper> IncomeBuildings(VelmorinGameProfile profile) => profile.Village.Buildings
        .Where(building => building.VillageBuildingType.HasEmployeeIncome())
        .Select(building => Wrap(profile, building));

    BuildingWrapper Wrap(VelmorinGameProfile profile, VillageBuildingServerData building) =>
        new(building, rules.Config<VillageConfigDataProvider>(profile).buildings[building.VillageBuildingType]);

    VillageBuildingConfigData? FindConfig(VelmorinGameProfile profile, VillageBuildingType type) =>
        rules.Config<VillageConfigDataProvider>(profile).buildings.GetValueOrDefault(type);
}
