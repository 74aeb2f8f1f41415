/*
 * Measures conditions about the player's fellows: which are owned, their levels, rarity, aptitude
 * and operation skills. In most of them a modulation picks one fellow, who measures 0 when not
 * owned, and without it the collection is summed or its highest value taken. Rarity and aptitude
 * also need the fellow's config, as they are worked out rather than read from the record.
 */
namespace Velmorin.SharedRules;

static class FellowConditions
{
    public static void AddTo(ConditionTypes types)
    {
        types.CountOne("has_fellow_total", condition =>
            condition.HasModulation ? condition.Profile.HasFellow(condition.Modulation) : Fellows(condition).Count > 0);
        types.CountOne("has_no_fellow_total", condition =>
            condition.HasModulation ? !condition.Profile.HasFellow(condition.Modulation) : Fellows(condition).Count == 0);
        types.Count("has_fellow_count_total", condition => Fellows(condition).Count, AllFellows);

        types.Count("fellow_level_total", condition => condition.HasModulation
            ? OfOne(condition, fellow => fellow.Level)
            : Fellows(condition).Highest(fellow => fellow.Level));
        // Differs from the condition above only without a modulation: fellows at levels 10 and 20
        // give 30 here and 20 there.
        types.Count("fellow_level_sum_total", condition => condition.HasModulation
            ? OfOne(condition, fellow => fellow.Level)
            : Fellows(condition).Sum(fellow => fellow.Level));
        types.Count("fellow_limit_break_total", condition => condition.HasModulation
            ? OfOne(condition, fellow => fellow.LastLimitBreakLevel)
            : Fellows(condition).Highest(fellow => fellow.LastLimitBreakLevel));
        // The ceiling depends on the fellow that the modulation names; it is 0 when no config has
        // that id.
        types.Count("fellow_awaken_level_total", condition => OfOne(condition, fellow => fellow.AwakenLevel),
            most: condition => condition.Config<FellowDataProvider>().GetConfigData(condition.Modulation)?.AwakenMaxLevel ?? 0);
        types.Count("fellow_count_on_awaken_level_total", condition =>
        {
            // The result of the parse is not needed: text that is no number leaves the level at 0,
            // so fellows who were never awakened count too.
            int.TryParse(condition.Modulation, NumberStyles.Integer, CultureInfo.InvariantCulture, out var level);
            return Fellows(condition).Count(fellow => fellow.AwakenLevel >= level);
        }, AllFellows);
        types.Count("fellow_stella_level_total", condition => OfOne(condition, fellow => fellow.StellaLevel));
        types.YesNo("fellow_rarity_total", HasRarity);

        types.Count("fellow_power_sum_total", condition => condition.Profile.Statistic.MaxFellowPower);
        types.Count("fellow_aptitude_reach_total", condition => Fellows(condition).Total(fellow => Aptitude(condition, fellow)));
        types.Count("fellow_upgrade_operation_skill_total", condition => condition.HasModulation
            ? OfOne(condition, fellow => OperationUpgrades(condition, fellow))
            : Fellows(condition).Sum(fellow => OperationUpgrades(condition, fellow)));
    }

    /// <summary>
    /// Counts the fellows in the configs, not those the player owns. ArtifactConditions uses it as
    /// a ceiling too.
    /// </summary>
    public static int AllFellows(Condition condition) => condition.Config<FellowDataProvider>().FellowDictionary.Count;

    static List<FellowOwnedData> Fellows(Condition condition) => condition.Profile.Fellows.Collection ?? [];

    /// <summary>
    /// The number is asked only of an owned fellow, so the lambdas need no null check.
    /// </summary>
    static int OfOne(Condition condition, Func<FellowOwnedData, int> number) =>
        condition.Profile.TryGetFellow(condition.Modulation, out var fellow) ? number(fellow) : 0;

    static bool HasRarity(Condition condition)
    {
        if (condition.Parts("fellowId/rarity", "tamsin/SSRp") is not [var id, var rarity]) return false;
        // The config is looked up before ownership, so an unknown id is logged for any player. The
        // rarity text is parsed only once the fellow is known to be owned.
        if (condition.Config<FellowDataProvider>().GetConfigData(id) is not { } config)
        {
            condition.Fault($"Couldn't find config data for fellow {id}!");
            return false;
        }
        return condition.Profile.TryGetFellow(id, out var fellow) && condition.Names<FellowRarity>(rarity, "rarity") is { } least &&
            condition.Config<FellowCommonDataProvider>().GetRarity(config, fellow.StellaLevel, out _) >= least;
    }

    /// <summary>
    /// The fraction is dropped for each fellow before the sum is made: 7.9 and 7.9 add up to 14.
    /// </summary>
    static ulong Aptitude(Condition condition, FellowOwnedData fellow) =>
        condition.Config<FellowDataProvider>().GetConfigData(fellow.Id) is { } config
            ? (ulong)condition.Rules.FellowAptitudeBuffCalculator.Evaluate(condition.Profile, fellow, config.BaseAptitude)
            : 0;

    static int OperationUpgrades(Condition condition, FellowOwnedData fellow)
    {
        // Only the skill that the config names as the operation skill counts; upgrades of the
        // fellow's other skills are left out. Without a config or an upgraded record the result is
        // 0.
        var skillId = condition.Config<FellowDataProvider>().GetConfigData(fellow.Id)?.OperationData.SkillId;
        return fellow.Skills.Find(skill => skill.Id == skillId)?.UpgradeLevel ?? 0;
    }
}
