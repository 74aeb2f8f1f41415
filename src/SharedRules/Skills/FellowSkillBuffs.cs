namespace Velmorin.SharedRules.Skills;

/// <summary>
/// The skills that a group of characters has at work, in the order they were added, and what they add to each fellow.
/// Whom a skill reaches seldom depends on its owner, so that is found out once for all who have it. Lives no longer
/// than a refresh: nothing may change meanwhile.
/// </summary>
/// <param name="buffTypes">How the names of what is raised are compared.</param>
public sealed class FellowSkillBuffs(RulesHost rules, VelmorinGameProfile profile, StringComparer buffTypes)
{
    readonly MathFunctions mathFunctions = rules.Config<MathFunctions>(profile);
    readonly Dictionary<StatBuffCalculationType, Dictionary<string, List<ActiveSkill>>> groups = [];

    /// <summary>Different ways to reach fellows, with the place of each.</summary>
    readonly Dictionary<(SkillData?, object?), int> places = [];
    readonly List<(SkillData Skill, FellowOwnedData? Fellow, FamilyOwnedData? Member)> reaches = [];

    FellowOwnedData? lastTarget;
    bool[] isReached = [];

    public void Add(SkillData skill, int level, FellowOwnedData owner) => Add(skill, level, owner, null);

    public void Add(SkillData skill, int level, FamilyOwnedData owner) => Add(skill, level, null, owner);

    /// <param name="filter">Leaves out the skills of some of the fellows.</param>
    public decimal Sum(FellowOwnedData target, StatBuffCalculationType calculationType, string buffType,
        Predicate<FellowOwnedData>? filter = null)
    {
        if (groups.GetValueOrDefault(calculationType)?.GetValueOrDefault(buffType) is not { } skills)
        {
            return 0;
        }

        if (lastTarget != target)
        {
            isReached = reaches.ConvertAll(reach => Reaches(reach.Skill.BuffTarget!, reach.Fellow, reach.Member)).ToArray();
            lastTarget = target;
        }

        var sum = 0m;
        foreach (var skill in skills)
        {
            if (isReached[skill.Reach] && (filter is null || (skill.Fellow is not null && filter(skill.Fellow))))
            {
                sum += skill.GetValue(mathFunctions);
            }
        }

        return sum;

        // Most skills help only their owner, which the ids tell at once.
        bool Reaches(BuffTargetData buffTarget, FellowOwnedData? fellow, FamilyOwnedData? member) =>
            (buffTarget.Filter != BuffFilter.Self || fellow?.Id == target.Id) &&
            rules.SkillModule.FellowFitsBuffTarget(buffTarget, target, profile, fellow?.Id, member);
    }

    void Add(SkillData skill, int level, FellowOwnedData? fellow, FamilyOwnedData? member)
    {
        if (skill.BuffTarget is not { Category: BuffCategory.Fellow, Filter: var filter })
        {
            return;
        }

        var reach = filter switch
        {
            BuffFilter.Self => ((SkillData?)null, (object?)fellow),
            BuffFilter.Blessed => (skill, member),
            _ => (skill, null),
        };
        if (!places.TryGetValue(reach, out var place))
        {
            places.Add(reach, place = reaches.Count);
            reaches.Add((skill, fellow, member));
        }

        if (!groups.TryGetValue(skill.BuffCalculation, out var byType))
        {
            groups.Add(skill.BuffCalculation, byType = new(buffTypes));
        }

        if (!byType.TryGetValue(skill.BuffType, out var skills))
        {
            byType.Add(skill.BuffType, skills = []);
        }

        skills.Add(new ActiveSkill(skill, level, fellow, place));
        lastTarget = null;
    }

    sealed class ActiveSkill(SkillData skill, int level, FellowOwnedData? fellow, int reach)
    {
        decimal? value;

        public readonly FellowOwnedData? Fellow = fellow;
        public readonly int Reach = reach;

        /// <summary>At level 0 a skill does nothing, whatever its formula says.</summary>
        public decimal GetValue(MathFunctions mathFunctions) => value ??= level == 0 ? 0 : skill.GetValue(level, mathFunctions);
    }
}
