namespace Velmorin.SharedRules;

/// <summary>What all artifacts of a player add to fellows. Lives no longer than a refresh: nothing may change meanwhile.</summary>
sealed class ArtifactsAtWork(RulesHost rules, VelmorinGameProfile profile)
{
    /// <summary>By the fellow's id. Of two artifacts the first counts.</summary>
    readonly Dictionary<string, OwnedArtifactData> worn = profile.Artifacts.OwnedArtifacts
        .Where(artifact => !string.IsNullOrEmpty(artifact.OwnerFellowId))
        .DistinctBy(artifact => artifact.OwnerFellowId)
        .ToDictionary(artifact => artifact.OwnerFellowId);

    /// <summary>The materia skills at work, each once.</summary>
    readonly List<SkillData> skills = [];
    List<MateriaSkills>? materias;

    public OwnedArtifactData? WornBy(FellowOwnedData fellow) => worn.GetValueOrDefault(fellow.Id);

    /// <summary>A materia helps whomever its skills reach, also while nobody wears its artifact.</summary>
    public decimal GetMateriaPower(FellowOwnedData target)
    {
        materias ??= FindMaterias();
        // Who wears the artifact matters only to the skills for the wearer alone.
        Span<bool> isReached = stackalloc bool[skills.Count];
        for (var i = 0; i < isReached.Length; i++)
        {
            isReached[i] = rules.SkillModule.FellowFitsBuffTarget(skills[i].BuffTarget, target, profile, target.Id, null);
        }
        var total = 0m;
        foreach (var (wearer, powers) in materias)
        {
            var sum = 0.0;
            foreach (var (place, isForWearer, power) in powers)
            {
                if (isReached[place] && (!isForWearer || wearer == target.Id)) sum += power;
            }
            total += sum.ToDecimal();
        }
        return total;
    }

    List<MateriaSkills> FindMaterias()
    {
        var found = new List<MateriaSkills>();
        foreach (var artifact in profile.Artifacts.OwnedArtifacts)
        {
            if (!rules.Config<ArtifactsConfigProvider>(profile).artifacts.ContainsKey(artifact.Id))
            {
                ArtifactsCommandProcessor.LogError(ArtifactsCommandProcessor.Tag + ArtifactsCommandProcessor.NoConfig(artifact.Id));
            }
            else if (artifact.Materias.Count > 0)
            {
                found.Add(new(artifact.OwnerFellowId, artifact.Materias.SelectMany(materia => materia.Skills).SelectMany(FindPower).ToArray()));
            }
        }
        return found;
    }

    IEnumerable<MateriaPower> FindPower(ArtifactMateriaSkillServerData owned)
    {
        if (!rules.Config<SkillsDataProvider>(profile).Skills.TryGetValue(owned.Id, out var skill))
        {
            ArtifactsCommandProcessor.LogError($"Couldn't find config data for skill {owned.Id}!");
            yield break;
        }
        if (!string.Equals(skill.BuffType, nameof(FellowBuffType.Power), StringComparison.OrdinalIgnoreCase)) yield break;
        var place = skills.IndexOf(skill);
        if (place < 0)
        {
            place = skills.Count;
            skills.Add(skill);
        }
        yield return new(place, skill.BuffTarget?.Filter == BuffFilter.Self,
            ArtifactBuffsCalculator.CalculateMateriaPower(skill, owned.AdditionalValue, rules.Config<MathFunctions>(profile)));
    }

    /// <param name="Place">Where the skill stands in the list of skills.</param>
    readonly record struct MateriaPower(int Place, bool IsForWearer, double Power);

    readonly record struct MateriaSkills(string Wearer, MateriaPower[] Powers);
}
