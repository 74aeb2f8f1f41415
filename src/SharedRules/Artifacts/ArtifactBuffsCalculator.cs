namespace Velmorin.SharedRules;

/// <summary>What one artifact does for its wearer.</summary>
public static class ArtifactBuffsCalculator
{
    public static double CalculateAptitude(OwnedArtifactData artifact, MathFunctions mathFunctions, ArtifactConfigData config) =>
        config.AptitudeOfLevel(mathFunctions).Evaluate(artifact.Level) +
        artifact.Materias.Sum(materia => CalculateAptitudeBuffForMateria(materia.Level, config));

    /// <summary>Percent. Only slots of the wearer's core type count.</summary>
    public static double CalculatePowerBonus(OwnedArtifactData artifact, FellowConfigData wearer) =>
        artifact.Skills.Sum(slot => slot.CoreType == wearer.Type ? slot.Value : 0);

    public static int CalculateAptitudeBuffForMateria(int materiaLevel, ArtifactConfigData config) =>
        materiaLevel * config.AptitudeForMateriaLvl;

    /// <summary>The power that a materia's skill adds to each fellow whom it reaches.</summary>
    public static double CalculateMateriaPower(SkillData skill, decimal additionalValue, MathFunctions mathFunctions) =>
        skill.LevelValue(mathFunctions).Evaluate((double)additionalValue);

    /// <summary>The most percent that the artifact can reach.</summary>
    public static int CalculateMaxPowerBonus(ArtifactConfigData config, Constants constants) =>
        constants.artifact_chances_enhance_end_value * (config.AwakenCount + config.BaseSkillsCount);

    /// <summary>What the artifact makes of its wearer's power; 0 when nobody wears it.</summary>
    public static double CalculatePowerDiff(VelmorinGameProfile profile, OwnedArtifactData artifact, MathFunctions mathFunctions,
        ArtifactConfigData config, FellowOwnedData? wearer, FellowModule fellowModule)
    {
        if (wearer is null) return 0;
        var aptitude = fellowModule.GetAptitude(profile, wearer);
        var without = aptitude - (int)CalculateAptitude(artifact, mathFunctions, config);
        return (double)fellowModule.GetPower(profile, wearer, aptitude) - fellowModule.GetBasePower(profile, wearer, without);
    }

    /// <summary>The same for every owned artifact, by its UId. Everybody's buffs are gathered only once.</summary>
    public static Dictionary<string, double> CalculatePowerDiffs(VelmorinGameProfile profile, RulesHost rules, FellowOwnedData? wearer)
    {
        using var refresh = profile.Refresh.Open();
        var (configs, mathFunctions) = (rules.Config<ArtifactsConfigProvider>(profile).artifacts, rules.Config<MathFunctions>(profile));
        return profile.Artifacts.OwnedArtifacts.Where(artifact => configs.ContainsKey(artifact.Id)).ToDictionary(artifact => artifact.UId,
            artifact => CalculatePowerDiff(profile, artifact, mathFunctions, configs[artifact.Id], wearer, rules.FellowModule));
    }
}
