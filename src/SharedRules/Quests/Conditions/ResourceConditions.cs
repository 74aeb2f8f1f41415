namespace Velmorin.SharedRules;

static class ResourceConditions
{
    public static void AddTo(ConditionTypes types)
    {
        types.Count("has_resource_now_total", condition => condition.Count(condition.Profile.Resources.Resources));
        types.Count("receive_resource_total", condition => condition.Count(condition.Profile.Statistic.ResourceReceive));
        types.Count("spend_resource_total", condition => condition.Profile.Statistic.ResourceSpent.GetValueOrDefault(condition.Modulation));
        types.Count("reach_income_total", condition => condition.Profile.Statistic.MaxIncome);
        types.Count("gacha_count_total", condition => condition.HasModulation
            ? condition.Profile.Statistic.GachaStatistic.GetValueOrDefault(condition.Modulation)
            : condition.Profile.Statistic.GachaStatistic.Values.Sum());
        types.Count("collect_resource_from_farm_total", condition => condition.Profile.Statistic.CollectResourceFromFarmTotal);
        types.CountOne("three_days_bundle_finished_total", condition =>
            condition.Profile.Purchases.ThreeDaysBundleData.ThreeDaysBundleClaimedDay >=
            (ulong)PurchasesCommandProcessor.ThreeFaysBundleVisualGroups.Count);
        types.CountOne("has_special_trigger_total", condition =>
            condition.Profile.Purchases.SpecialTriggers?.Contains(condition.Modulation) ?? false);
    }
}
