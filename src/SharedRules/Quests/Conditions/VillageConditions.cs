namespace Velmorin.SharedRules;

static class VillageConditions
{
    public static void AddTo(ConditionTypes types)
    {
        types.Count("build_building_total", condition => condition.HasModulation
            ? OfOne(condition, _ => 1)
            : Buildings(condition).Count,
            most: condition => condition.HasModulation ? 1 : condition.Config<VillageConfigDataProvider>().buildings.Count);
        types.Count("buildings_level_total", HighestLevel);
        types.Count("buildings_level_sum_total", condition => condition.HasModulation
            ? OfOne(condition, building => building.level)
            : Buildings(condition).Sum(building => building.level));
        types.Count("buildings_level_no_farm_sum_total", condition => condition.HasModulation
            ? OfOne(condition, building => building.level)
            : Buildings(condition)
                .Where(building => building.VillageBuildingType.HasEmployeeIncome())
                .Sum(building => building.level));
        types.AtMost("buildings_level_lower_total", condition => (ulong)HighestLevel(condition));
        types.Count("upgrade_buildings_no_farm_total", condition => condition.HasModulation
            ? OfOne(condition, building => building.level - 1)
            : Buildings(condition)
                .Where(building => building.VillageBuildingType != VillageBuildingType.FishFarm)
                .Sum(building => building.level - 1));
        types.Count("hire_employees_total", condition => condition.HasModulation
            ? OfOne(condition, building => building.employeeCount)
            : Buildings(condition).Sum(building => building.employeeCount));
        types.Count("assign_fellow_to_building_total", condition =>
            !condition.HasModulation ? Buildings(condition).Sum(building => building.fellows.Count)
            : EnumParser<VillageBuildingType>.TryConvert(condition.Modulation, out _) ? OfOne(condition, building => building.fellows.Count)
            : Buildings(condition).Exists(building => building.fellows.Contains(condition.Modulation)) ? 1 : 0);

        types.Count("embassy_get_ambassadors_total", condition => condition.Profile.Village.Ambassadors.Count);
        types.Count("embassy_income_ambassadors_total", condition =>
            condition.Profile.Village.Ambassadors.Total(ambassador => ambassador.Earnings));
        types.Count("union_ambassadors_total", condition =>
            condition.Profile.Village.Ambassadors.Count(ambassador => ambassador.PairInfo is not (null or "" or VillageCommandProcessor.AmbassadorNoPair)));
        types.Count("embassy_train_ambassadors_total", condition => condition.Profile.Statistic.EducateAmbassador);
        types.Count("embassy_graduate_ambassadors_total", condition => condition.Profile.Statistic.GraduateAmbassador);

        types.YesNo("village_quest_completed_total", condition => CurrentQuest(condition) > condition.Value);
        types.YesNo("village_quest_not_completed_total", condition => CurrentQuest(condition) <= condition.Value);
    }

    static List<VillageBuildingServerData> Buildings(Condition condition) => condition.Profile.Village.Buildings;

    /// <summary>A name that is no building's is a fault of the sheet and fails.</summary>
    static int OfOne(Condition condition, Func<VillageBuildingServerData, int> number)
    {
        var type = EnumParser<VillageBuildingType>.Convert(condition.Modulation);
        return Buildings(condition).Find(building => building.VillageBuildingType == type) is { } building ? number(building) : 0;
    }

    static int HighestLevel(Condition condition) => condition.HasModulation
        ? OfOne(condition, building => building.level)
        : Buildings(condition).Highest(building => building.level);

    static ulong CurrentQuest(Condition condition) => (ulong)condition.Profile.Village.VillageQuestId.GetValueOrDefault("village");
}
