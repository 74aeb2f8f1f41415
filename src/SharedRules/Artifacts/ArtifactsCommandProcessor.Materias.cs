namespace Velmorin.SharedRules;

/// <summary>Materias: stones in an artifact that add aptitude and carry drawn skills.</summary>
public sealed partial class ArtifactsCommandProcessor
{
    const string MateriaSkillPrefix = "artifact_materia_";

    /// <summary>The skills that a materia can draw.</summary>
    public static List<SkillData> GetMateriaSkills(SkillsDataProvider skills) =>
        [.. skills.Skills.Values.Where(skill => skill.Id.StartsWith(MateriaSkillPrefix, StringComparison.Ordinal))];

    /// <summary>What is stored of a skill that was drawn with so much luck, from 0 to the dispersion.</summary>
    public static decimal GetMateriaSkillValue(SkillData skill, MathFunctions mathFunctions, int luck) =>
        skill.LevelValue(mathFunctions).Evaluate(luck / 100.0).ToDecimal();

    /// <summary>Null unless the materia must break a limit before its next level.</summary>
    public static ulong? GetDueLimitBreakPrice(Constants constants, ArtifactMateriaServerData materia) =>
        materia.LastLimitBreakLevel < materia.Level ? GetLimitBreakPrice(constants, materia.Level) : null;

    void ActivateMateria(VelmorinGameProfile profile, ArtifactMateriaActivateCommand cmd)
    {
        if (!TryFind(profile, cmd.Uid, out var artifact, out var config)) return;
        var next = artifact.Materias.Count;
        if (next < config.MateriasCount)
        {
            if (next >= config.MateriasUnlocks.Count)
            {
                LogError($"Materia {next} of artifact {artifact.Id} has no unlock condition");
            }
            else if (config.MateriasUnlocks[next].IsUnlocked(profile, Rules.QuestProgressController))
            {
                artifact.Materias.Add(new() { Level = 1, Skills = [GenerateMateriaRandomSkill(profile)] });
                profile.AdvanceSeed();
            }
        }
        CheckFellowPower(profile, cmd);
    }

    void UpgradeMateria(VelmorinGameProfile profile, ArtifactMateriaUpgradeCommand cmd)
    {
        if (!TryFind(profile, cmd.Uid, out var artifact, Tag)) return;
        var materia = artifact.Materias[cmd.MateriaId];
        if (GetDueLimitBreakPrice(Rules.Config<Constants>(profile), materia) is not null)
        {
            LogError($"{Tag}Should be limit break for materia {cmd.MateriaId} in artifact {cmd.Uid}");
            return;
        }
        if (FindConfig(profile, artifact) is not { } config) return;
        if (materia.Level >= config.MateriaMaxLevel)
        {
            LogError($"Materia {cmd.MateriaId} in artifact {cmd.Uid} has its highest level {config.MateriaMaxLevel}");
            return;
        }
        var price = config.MateriaUpgradePrice;
        if (!profile.TrySpendResource(ResourcesUtils.ArtifactUpgradeResource, price, Rules, cmd))
        {
            LogError($"Not enough {ResourcesUtils.ArtifactUpgradeResource} to upgrade materia {cmd.MateriaId} " +
                $"in artifact {cmd.Uid}. Price: {price}, resource count: {profile.GetResourceCount(ResourcesUtils.ArtifactUpgradeResource, Rules)}.");
            return;
        }
        materia.Level++;
        CheckFellowPower(profile, cmd);
    }

    void LimitBreakMateria(VelmorinGameProfile profile, ArtifactMateriaLimitBreakCommand cmd)
    {
        if (!TryFind(profile, cmd.Uid, out var artifact, out var config)) return;
        var materia = artifact.Materias[cmd.MateriaId];
        if (GetLimitBreakPrice(Rules.Config<Constants>(profile), materia.Level) is not { } price)
        {
            LogError($"Materia {cmd.MateriaId} in artifact {cmd.Uid} has no limit break at level {materia.Level}");
            return;
        }
        if (profile.GetResourceCount(ResourcesUtils.ArtifactMateriaLimitBreakResource, Rules) < price)
        {
            LogError($"Can not spend {price} {ResourcesUtils.ArtifactMateriaLimitBreakResource} for materia {cmd.MateriaId} in artifact {cmd.Uid}");
            return;
        }
        if (materia.LastLimitBreakLevel >= materia.Level)
        {
            LogError($"Materia {cmd.MateriaId} in artifact {cmd.Uid} already has level {materia.Level}");
            return;
        }
        profile.TrySpendResource(ResourcesUtils.ArtifactMateriaLimitBreakResource, price, Rules, cmd);
        materia.LastLimitBreakLevel = materia.Level;
        if (config.MateriaAwakenLevelsAddSkill.Contains(materia.LastLimitBreakLevel))
        {
            materia.Skills.Add(GenerateMateriaRandomSkill(profile));
            profile.AdvanceSeed();
        }
        CheckFellowPower(profile, cmd);
    }

    /// <summary>The caller advances the seed.</summary>
    ArtifactMateriaSkillServerData GenerateMateriaRandomSkill(VelmorinGameProfile profile)
    {
        var random = new DeterministicRandom(profile.RandomSeed);
        var candidates = GetMateriaSkills(Rules.Config<SkillsDataProvider>(profile));
        var skill = candidates[random.Next(0, candidates.Count)];
        var dispersion = Rules.Config<Constants>(profile).artifact_materia_skill_value_dispersion;
        var value = GetMateriaSkillValue(skill, Rules.Config<MathFunctions>(profile), random.Next(0, dispersion + 1));
        return new() { Id = skill.Id, AdditionalValue = value };
    }

    /// <summary>Null when a materia of this level needs no limit break.</summary>
    static ulong? GetLimitBreakPrice(Constants constants, int level) =>
        constants.artifact_materia_limit_breaks.Find(pair => (int)pair.NumberKey == level)?.NumberValue;
}
