namespace Velmorin.Client.Features;

/// <summary>The quests that are done on the map, by what they ask of the player.</summary>
static class VillageQuestTypes
{
    public const string MainQuest = "complete_main_quest_only_go_to";

    /// <summary>Behind the player's portrait.</summary>
    public static readonly string[] Profile = ["reach_rank_total", QuestProgressTypes.DailyRankReward];

    /// <summary>Home has these too, and leads to them once it is open.</summary>
    public static readonly string[] AlsoAtHome = [MainQuest, .. Profile];

    public static readonly string[] Fish = ["collect_resource_from_farm", "collect_resource_from_farm_total"];
    public static readonly string[] Build = ["build_building_total"];
    public static readonly string[] Hire = ["hire_employees_total", "hire_employees", "reach_income_total"];
    public static readonly string[] Assign = ["assign_fellow_to_building_total"];

    public static readonly string[] Upgrade =
    [
        "buildings_level_total", "buildings_level_sum_total", "buildings_level_no_farm_sum_total", "upgrade_buildings_no_farm_total",
        "buildings_level",
    ];

    public static readonly string[] Embassy =
    [
        "embassy_train_ambassadors", "graduate_ambassador",
        .. Enum.GetNames<Rarity>().Select(grade => "graduate_ambassador_intelligence_" + grade.ToLowerInvariant()),
    ];

    public static readonly string[] OnTheMap = [.. Fish, .. Build, .. Hire, .. Assign, .. Upgrade, .. Embassy];
}
