/*
 * Enhances skills step by step without further clicks, following the settings chosen in a window.
 * ShowAutoUpgradeSkillWindow stops a run that is under way or opens that window, which gets
 * StartAutoMode as its callback. The loop then calls ArtifactAutoEnhanceController until it
 * returns false, and a summary follows. Whether a run is on is told by autoRun alone, so
 * ShowAutoMode has to follow each change to it.
 */
namespace Velmorin.Client.Features;

// Enhancing by itself: a loop that presses the page's own buttons.
partial class ArtifactSkillsPage
{
    const double SecondsBetweenSteps = 0.3;

    /// <summary>
    /// Begins as a lifetime that is already over, so IsOver and End work before the first run.
    /// </summary>
    Lifetime autoRun = Lifetime.Over;
    /// <summary>
    /// Replaced when a run starts and kept when it ends, because the stop message and the summary
    /// read it after EndAutoMode.
    /// </summary>
    AutoUpgradeSkillWindow.AutoUpgradeResultData autoResult = new();

    /// <summary>The check box: it stops a run, or asks how the next one is to go.</summary>
    public void ShowAutoUpgradeSkillWindow()
    {
        if (!autoRun.IsOver)
        {
            EndAutoMode();
            ui.Inform(ui.Localization.ApplyEndings(ui.Localization.GetTranslation("#auto_upgrade_stopped", autoResult.appliedResults)));
            return;
        }
        if (!ui.Player.IsUnlocked(Constants.artifact_auto_upgrade_skills_unlock))
        {
            ui.Inform(ui.WhyLocked(Constants.artifact_auto_upgrade_skills_unlock));
            return;
        }
        // There is one weight for each value from least upwards: with a least of 5 and 10 weights,
        // gold reaches 5 to 14. The suggested target, next, is one above the weakest skill, where
        // a skill of another temperament counts as 0, and is held to that 14.
        var (weights, least) = ArtifactsCommandProcessor.GetEnhanceChances(Constants, isAdvanced: false);
        var (advancedId, firstPrice) = artifact.EnhancePrice(new(), isAdvanced: true);
        // No further than gold can reach.
        var next = Math.Min(least + weights.Count - 1, artifact.Skills.Min(skill => skill.CoreType == fellow!.Type ? skill.Value : 0) + 1);
        // Needs a fellow and at least one skill, since Min and Max throw on an empty list. Init
        // keeps the check box hidden unless both are there.
        ui.Show(new AutoUpgradeSkillWindow.ShowData(AutoUpgradeSkillWindow.VisualType.ArtifactSkills, ResourcesUtils.Gold, advancedId, firstPrice,
            StartAutoMode, least, least + weights.Count, artifact.Skills.Max(skill => artifact.EnhancePrice(skill, isAdvanced: false).Price), next));
    }

    public void EndAutoMode()
    {
        autoRun.End();
        ShowAutoMode();
    }

    void StartAutoMode(AutoUpgradeSkillWindow.AutoUpgradeData settings)
    {
        autoRun.End();
        // Nested in the page's own lifetime, so that the run is bound to the page. The local run
        // keeps the loop's delays tied to this run even after autoRun has been replaced.
        var run = autoRun = Life.Nested();
        autoResult = new();
        ShowAutoMode();
        run.Start(async () =>
        {
            while (ArtifactAutoEnhanceController.TryDoNextEnhance(settings, artifact, fellow!.Config, autoResult, this)) await run.Delay(SecondsBetweenSteps);
            EndAutoMode();
            ui.Inform(string.Join('\n', ui.Localization.GetTranslation("#auto_upgrade_summary", autoResult.appliedResults, autoResult.iterationsCount),
                Spent(ResourcesUtils.Gold, autoResult.baseResourceSpent), Spent(ResourcesUtils.ArtifactAdvancedEnhanceResource, autoResult.advancedResourceSpent)));
        });
    }

    /// <summary>The run would change the skill while the player is asked about it, so the page's buttons rest meanwhile.</summary>
    void ShowAutoMode()
    {
        // The accept button stands on the bench, outside the prices row, and so has to be switched
        // separately.
        prices.Interactable = acceptButton.Interactable = autoRun.IsOver;
        prices.Alpha = autoRun.IsOver ? 1 : 0.6f;
        autoButton.Show(!autoRun.IsOver, "#auto_upgrade_skill_window__artifactskills_title", ShowAutoUpgradeSkillWindow,
            isLocked: !ui.Player.IsUnlocked(Constants.artifact_auto_upgrade_skills_unlock));
    }

    string Spent(string resourceId, ulong amount) =>
        ui.Localization.GetTranslation("#auto_upgrade_spent", ui.WordsOf(new(RewardType.Resource, resourceId, "1")).Name, amount.Short());
}
