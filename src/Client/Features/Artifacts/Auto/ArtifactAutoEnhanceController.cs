namespace Velmorin.Client.Features;

/// <summary>The buttons that an automatic run presses. They act on the skill that was selected last.</summary>
public interface IArtifactEnhancer
{
    void OnSelected(int index);

    void EnhanceForGold();

    void AdvancedEnhance();

    void AcceptEnhance();
}

/// <summary>What an automatic run does next.</summary>
public static class ArtifactAutoEnhanceController
{
    /// <summary>One draw, of which a better result is kept. False when the run is over.</summary>
    public static bool TryDoNextEnhance(AutoUpgradeSkillWindow.AutoUpgradeData settings, ArtifactItem artifact, FellowConfigData fellow,
        AutoUpgradeSkillWindow.AutoUpgradeResultData result, IArtifactEnhancer buttons)
    {
        var index = GetSkillIndexForAuthEnhance(settings, artifact.Owned!, fellow);
        if (index < 0) return false;
        var skill = artifact.Skills[index];
        buttons.OnSelected(index);
        KeepIfBetter();

        var (advanced, gold) = (artifact.EnhancePrice(skill, isAdvanced: true), artifact.EnhancePrice(skill, isAdvanced: false));
        if (settings.useAdvancedResourceFirst && artifact.Player.Count(advanced.ResourceId) > advanced.Price)
        {
            buttons.AdvancedEnhance();
            result.advancedResourceSpent += advanced.Price;
        }
        else
        {
            if (settings.GetQuota() < (double)result.baseResourceSpent + gold.Price || artifact.Player.Count(gold.ResourceId) < gold.Price) return false;
            buttons.EnhanceForGold();
            result.baseResourceSpent += gold.Price;
        }
        result.iterationsCount++;
        KeepIfBetter();
        return settings.upgradeAllSkills || GetSkillIndexForAuthEnhance(settings, artifact.Owned!, fellow) == index;

        void KeepIfBetter()
        {
            if (!CanAcceptEnhance(skill, fellow)) return;
            result.appliedResults++;
            buttons.AcceptEnhance();
        }
    }

    /// <summary>The first skill that isn't yet what it should be; -1 when all are.</summary>
    public static int GetSkillIndexForAuthEnhance(AutoUpgradeSkillWindow.AutoUpgradeData settings, OwnedArtifactData artifact, FellowConfigData fellow) =>
        artifact.Skills.FindIndex(skill => skill.CoreType != fellow.Type || skill.Value < settings.targetSkillEffect);

    /// <summary>Whether the waiting result does more for the fellow than the skill.</summary>
    public static bool CanAcceptEnhance(ArtifactEnhanceServerData skill, FellowConfigData fellow) =>
        skill.LastCoreTypeResult == fellow.Type && (skill.CoreType != fellow.Type || skill.LastValueResult > skill.Value);
}
