namespace Velmorin.SharedRules;

/// <summary>One building of the village sheet. Lists by level hold one entry for each, the last for all levels after it.</summary>
public sealed class VillageBuildingConfigData
{
    const int EmbassySlots = 5;

    MathExpression? employeeCost;

    public VillageBuildingType villageBuildingType;

    /// <summary>Fellows of this temperament raise the building's income.</summary>
    public CoreType buildingCoreType;

    /// <summary>When it may be built.</summary>
    public BinaryQuest binaryQuestUnlock = new();

    /// <summary>When its site on the map can be seen.</summary>
    public BinaryQuest show_can_build_Unlock = new();

    /// <summary>A formula: the price of the first, second ... employee.</summary>
    public string employee_cost = "";
    public ulong build_price;
    public int max_level;

    /// <summary>By level. For the embassy, the player ranks that open its slots.</summary>
    public List<int> max_employees_count = [];

    /// <summary>For each fellow's place, the employees that open it.</summary>
    public List<int> fellows_requirements = [];

    /// <summary>By level: gold a second of one employee; for the farm also the gold of a tap.</summary>
    public List<int> employee_income = [];
    public List<int> income_multiplier = [];

    /// <summary>By level: what leaving it costs.</summary>
    public List<string> upgrade_id_cost = [];
    public List<ulong> upgrade_cost = [];

    /// <summary>By level of the farm: taps a second that nobody has to do.</summary>
    public List<int> auto_tap = [];

    /// <summary>By level of the farm: percent that all other buildings earn more.</summary>
    public List<int> bonus = [];

    public ulong BuildPrice => build_price;

    public IReadOnlyList<int> FellowsRequirements => fellows_requirements;

    public CoreType BuildingCoreType => buildingCoreType;

    public static string GetLocalizationNameKey(string buildingId) => "#building_name_" + buildingId;

    public static string GetBigImageName(string buildingId) => "building_image_" + buildingId;

    public MathExpression EmployeeCost(MathFunctions mathFunctions) => employeeCost ??= new(employee_cost, mathFunctions);

    public int GetMaxEmployeesCount(int level) => GetByIndexOrLast(max_employees_count, level - 1);

    /// <summary>How many groups of ambassadors can learn at once at a player rank.</summary>
    public int GetOpenEmbassySlots(int playerRank) =>
        Enumerable.Range(1, EmbassySlots).Count(slot => GetMaxEmployeesCount(slot) <= playerRank);

    public int GetEmployeeIncome(int level) => GetByIndexOrLast(employee_income, level - 1);

    public int GetIncomeMultiplier(int level) => GetByIndexOrLast(income_multiplier, level - 1);

    public string GetUpgradeIdCost(int level) => GetByIndexOrLast(upgrade_id_cost, level - 1);

    public ulong GetUpgradeCost(int level) => GetByIndexOrLast(upgrade_cost, level - 1);

    public int GetAutoTap(int level) => GetByIndexOrLast(auto_tap, level - 1);

    /// <summary>1 doubles the income.</summary>
    public decimal GetBonus(int level) => GetByIndexOrLast(bonus, level - 1) / 100m;

    /// <summary>Whether the lists tell anything about the next level.</summary>
    public bool HasNextLevel(int level) =>
        level + 1 < new[] { employee_income.Count, upgrade_cost.Count, auto_tap.Count, bonus.Count, max_employees_count.Count }.Max();

    public static T GetByIndexOrLast<T>(IReadOnlyList<T> list, int index) =>
        list.Count == 1 || index >= list.Count ? list[^1] : list[index];

    public override string ToString() => $"{villageBuildingType} {buildingCoreType}";
}
