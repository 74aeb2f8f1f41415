namespace Velmorin.SharedRules.Skills;

/// <summary>
/// The skills that a group of characters has at work, in the order they were added, and what they add to each fellow.
/// Whom a skill reaches seldom depends on its owner, so that is found out once for all who have it.
/// </summary>
/// <param name="buffTypes">How the names of what is raised are compared.</param>
public sealed class FellowSkillBuffs(RulesHost rules, VelmorinGameProfile profile, StringComparer buffTypes)
{
    readonly MathFunctions mathFunctions = rules.Config<MathFunctions>(profile);
    readonly Dictionary<StatBuffCalculationType, Dictionary<string, Group>> groups = [];

    public void Add(SkillData skill, int level, FellowOwnedData owner) => Add(new ActiveSkill(skill, level, owner, null));

    public void Add(SkillData skill, int level, FamilyOwnedData owner) => Add(new ActiveSkill(skill, level, null, owner));

    /// <param name="filter">Leaves out the skills of some of the fellows.</param>
    public decimal Sum(FellowOwnedData target, StatBuffCalculationType calculationType, string buffType,
        Predicate<FellowOwnedData>? filter = null)
    {
        if (!groups.TryGetValue(calculationType, out var types) || !types.TryGetValue(buffType, out var group))
        {
            return 0;
        }

        Span<bool> isReached = stackalloc bool[group.Reaches.Count];
        for (var i = 0; i < isReached.Length; i++)
        {
            isReached[i] = Reaches(group.Reaches.GetAt(i).Value);
        }

        var sum = 0m;
        foreach (var active in group.Skills)
        {
            if ((active.Reach >= 0 ? isReached[active.Reach] : active.Fellow!.Id == target.Id && Reaches(active)) &&
                (filter is null || (active.Fellow is not null && filter(active.Fellow))))
            {
                sum += active.GetValue(mathFunctions);
            }
        }

        return sum;

        bool Reaches(ActiveSkill active) =>
            rules.SkillModule.FellowFitsBuffTarget(active.Skill.BuffTarget, target, profile, active.Fellow?.Id, active.Member);
    }

    void Add(ActiveSkill active)
    {
        if (active.Skill.BuffTarget is not { Category: BuffCategory.Fellow, Filter: var filter })
        {
            return;
        }

        if (!groups.TryGetValue(active.Skill.BuffCalculation, out var types))
        {
            groups.Add(active.Skill.BuffCalculation, types = new(buffTypes));
        }

        if (!types.TryGetValue(active.Skill.BuffType, out var group))
        {
            types.Add(active.Skill.BuffType, group = new Group());
        }

        group.Skills.Add(active);
        if (filter != BuffFilter.Self || active.Fellow is null)
        {
            var reach = (active.Skill, filter == BuffFilter.Blessed ? active.Member : null);
            group.Reaches.TryAdd(reach, active);
            active.Reach = group.Reaches.IndexOf(reach);
        }
    }

    sealed class ActiveSkill(SkillData skill, int level, FellowOwnedData? fellow, FamilyOwnedData? member)
    {
        decimal? value;

        public readonly SkillData Skill = skill;
        public readonly FellowOwnedData? Fellow = fellow;
        public readonly FamilyOwnedData? Member = member;

        /// <summary>The place in the group's reaches; -1 for a skill that helps nobody but its owner.</summary>
        public int Reach = -1;

        /// <summary>At level 0 a skill does nothing, whatever its formula says.</summary>
        public decimal GetValue(MathFunctions mathFunctions) => value ??= level == 0 ? 0 : Skill.GetValue(level, mathFunctions);
    }

    sealed class Group
    {
        public readonly List<ActiveSkill> Skills = [];

        /// <summary>One skill for each set of fellows that may be reached.</summary>
        public readonly OrderedDictionary<(SkillData, FamilyOwnedData?), ActiveSkill> Reaches = [];
    }
}
