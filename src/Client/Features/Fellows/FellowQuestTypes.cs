namespace Velmorin.Client.Features;

/// <summary>The quests that are done with fellows.</summary>
public static class FellowQuestTypes
{
    public const string Count = "has_fellow_count_total";
    public const string Level = "fellow_level_total";
    public const string LevelSum = "fellow_level_sum_total";
    public const string Rarity = "fellow_rarity_total";
    public const string AwakenLevel = "fellow_awaken_level_total";
    public const string OperationSkill = "fellow_upgrade_operation_skill_total";
    public const string WithArtifact = "fellows_with_artifact_total";

    /// <summary>The button that raises the level brings these on.</summary>
    public static readonly IReadOnlyList<string> ByLevelling =
    [
        Level, LevelSum, QuestProgressTypes.FellowLevel, QuestProgressTypes.FellowLevelUp, "fellow_limit_break_total",
        "fellow_aptitude_reach_total", "fellow_power_sum_total",
    ];

    public static readonly IReadOnlyList<string> ByAwakening = [AwakenLevel, "fellow_count_on_awaken_level_total"];

    /// <summary>Skills cost scrolls, so whoever is to spend those is led to one too.</summary>
    public static readonly IReadOnlyList<string> BySkill = [OperationSkill, .. QuestRouteRegistration.Spending];

    /// <summary>Their way goes on from the collection into a fellow's window.</summary>
    public static readonly IReadOnlyList<string> InInfoWindow =
        [.. ByLevelling, .. ByAwakening, .. BySkill, WithArtifact, Rarity, "fellow_stella_level_total"];

    public static readonly IReadOnlyList<string> All = [.. InInfoWindow, Count, "has_fellow_total"];
}
