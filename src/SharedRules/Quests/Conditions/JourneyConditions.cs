/*
 * Measures stage progress, roaming interactions and PvP results, read from the profile without
 * using the modulation.
 */
namespace Velmorin.SharedRules;

/// <summary>Stages, roaming and fights against other players.</summary>
static class JourneyConditions
{
    public static void AddTo(ConditionTypes types)
    {
        types.Count("complete_stage_total", condition => CurrentStep(condition));
        // The step is the target here and the condition's value the progress: with the value 10 it
        // holds up to step 10 and ends at 11.
        types.AtMost("not_complete_stage_total", CurrentStep);
        types.Count("roaming_sum_total", condition => condition.Profile.Roaming.RoamingProgress.Values.Sum(progress => progress.InteractionTimes));
        types.Count("pvp_complete_fight_total", condition => condition.Profile.PvPData.TotalFightsCount);
        types.Count("pvp_defeated_fellow_total", condition => condition.Profile.Statistic.PvpDefeatedFellowTotal);
        types.Count("pvp_loss_fellow_total", condition => condition.Profile.Statistic.PvpLossFellowTotal);
        types.Count("pvp_max_defeated_fellows_total", condition => condition.Profile.Statistic.PvpMaxDefeatedFellowsTotal, most: _ => PvPUtils.DeckSize);
        types.Count("pvp_upgrade_counter_total", condition => condition.Profile.PvPData.CounterLevel);
    }

    /// <summary>
    /// Shared by both stage conditions, so that their values are on the same scale.
    /// </summary>
    static ulong CurrentStep(Condition condition) => StageCommandProcessor.GetStageGlobalStepWithNegotiate(condition.Profile);
}
