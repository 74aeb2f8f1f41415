/*
 * Measures conditions about the account, the clock, the client's version and platform, tutorials
 * and message dialogues. Most are a single comparison with the profile, where the modulation holds
 * the date, version, platform or tutorial to compare with. Only the dialogue step needs a config
 * and several checks in order.
 */
namespace Velmorin.SharedRules;

/// <summary>The player's account, the time, the client, what was learned and what was written.</summary>
static class PlayerConditions
{
    public static void AddTo(ConditionTypes types)
    {
        types.Count("reach_rank_total", condition => condition.Profile.Profile.PlayerRank,
            most: condition => condition.Config<ProfileConfigsProvider>().profileLevels.Keys.Max());
        types.Count("lifetime_total", condition => condition.SecondsSince(condition.Profile.Profile.AccountCreatedTime.ToDateTimeISOFormat()));
        // Both date conditions are strict, so neither holds at the exact moment given.
        types.CountOne("date_now_less_then_total", condition => condition.Now < condition.Modulation.ToDateTimeISOFormat());
        types.CountOne("date_now_more_then_total", condition => condition.Now > condition.Modulation.ToDateTimeISOFormat());
        // Versions compare part by part as numbers, so 1.10 is above 1.9. Text that is no version
        // makes Parse throw.
        types.CountOne("game_version_less_then_total", condition =>
            condition.Profile.Profile.ApplicationVersion < Version.Parse(condition.Modulation));
        types.CountOne("game_version_more_then_total", condition =>
            condition.Profile.Profile.ApplicationVersion > Version.Parse(condition.Modulation));
        types.CountOne("game_platform_total", condition =>
            string.Equals(condition.Profile.Profile.LastPlatform, condition.Modulation, StringComparison.InvariantCultureIgnoreCase));

        types.YesNo("main_tutorial_completed_total", condition => condition.Profile.Tutorial.MainTutorialCompleted);
        types.YesNo("main_tutorial_not_completed_total", condition => !condition.Profile.Tutorial.MainTutorialCompleted);
        types.YesNo("tutorial_completed_total", TutorialIsCompleted);
        types.YesNo("tutorial_not_completed_total", condition => !TutorialIsCompleted(condition));

        types.YesNo("lovedirect_step_completed", MessageStepIsCompleted);
    }

    static bool TutorialIsCompleted(Condition condition) => condition.Profile.Tutorial.IsCompleted(condition.Modulation);

    static bool MessageStepIsCompleted(Condition condition)
    {
        var directId = condition.Modulation;
        if (directId.Length == 0)
        {
            condition.FaultyModulation("directId/stepId", "chat_tamsin with the value 2");
            return false;
        }
        // The step is taken from the condition's value, and the modulation holds only the
        // dialogue's id.
        var step = (int)condition.Value;
        var direct = condition.Profile.LoveDirect.Find(directId) ?? new LoveDirectDialogueServerData();
        // Any other step is settled without the config: with the dialogue at step 4, step 2 is
        // completed and step 5 is not.
        if (direct.CurrentStep != step) return direct.CurrentStep > step;
        var steps = condition.Config<LoveDirectStepsDataProvider>().StepsOf(directId);
        if (step < 1 || step > steps.Count)
        {
            condition.Fault($"step {step} for direct {directId} not found in LoveDirectStepsDataProvider");
            return false;
        }
        // Steps count from 1 and the list from 0. An npc step is completed as soon as it is
        // reached; other kinds need a stored completion.
        return steps[step - 1].StepType == LoveDirectStepType.npc || !string.IsNullOrEmpty(direct.CompletionOf(step));
    }
}
