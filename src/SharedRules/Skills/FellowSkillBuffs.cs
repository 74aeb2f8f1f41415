namespace Velmorin.SharedRules.Skills;

/// <summary>
/// The skills that a group of characters has at work, in the order they were added, and what they add to each fellow.
/// Skills with the same target reach the same fellows, so that is found out once for all of them. Lives no longer than
/// a refresh: nothing may change meanwhile.
/// </summary>
/// <param name="buffTypes">How the names of what is raised are compared.</param>
public sealed class FellowSkillBuffs(RulesHost rules, VelmorinGameProfile profile, StringComparer buffTypes)
{
    readonly MathFunctions mathFunctions = rules.Config<MathFunctions>(profile);
    readonly Dictionary<StatBuffCalculationType, Dictionary<string, List<ActiveSkill>>> groups = [];

    /// <summary>Every target has a number. Whether it reaches a fellow is tested, or known from the start by the fellow's id.</summary>
    readonly Dictionary<(BuffFilter, string, object?), int> targets = [];
    readonly List<(int Target, BuffTargetData BuffTarget)> tested = [];
    readonly Dictionary<string, List<int>> knownByFellowId = [];

    FellowOwnedData? lastFellow;
    bool[] isReached = [];

    public void Add(SkillData skill, int level, FellowOwnedData owner) => Add(skill, level, owner, null);

    public void Add(SkillData skill, int level, FamilyOwnedData owner) => Add(skill, level, null, owner);

    /// <param name="filter">Leaves out the skills of some of the fellows.</param>
    public decimal Sum(FellowOwnedData targetFellow, StatBuffCalculationType calculationType, string buffType,
        Predicate<FellowOwnedData>? filter = null)
    {
        if (groups.GetValueOrDefault(calculationType)?.GetValueOrDefault(buffType) is not { } skills)
        {
            return 0;
        }

        if (lastFellow != targetFellow)
        {
            FindTargetsThatReach(targetFellow);
        }

        var sum = 0m;
        foreach (var skill in skills)
        {
            if (isReached[skill.Target] && (filter is null || (skill.Fellow is not null && filter(skill.Fellow))))
            {
                sum += skill.GetValue(mathFunctions);
            }
        }

        return sum;
    }

    void Add(SkillData skill, int level, FellowOwnedData? fellow, FamilyOwnedData? member)
    {
        // At level 0 a skill does nothing, whatever its formula says.
        if (level == 0 || skill.BuffTarget is not { Category: BuffCategory.Fellow } buffTarget)
        {
            return;
        }

        var key = (buffTarget.Filter, buffTarget.Target, buffTarget.Filter switch
        {
            BuffFilter.Self => fellow,
            BuffFilter.Blessed => member,
            _ => (object?)null,
        });
        if (!targets.TryGetValue(key, out var target))
        {
            targets.Add(key, target = targets.Count);
            AddTarget(target, buffTarget, fellow, member);
        }

        if (!groups.TryGetValue(skill.BuffCalculation, out var byType))
        {
            groups.Add(skill.BuffCalculation, byType = new(buffTypes));
        }

        if (!byType.TryGetValue(skill.BuffType, out var skills))
        {
            byType.Add(skill.BuffType, skills = []);
        }

        skills.Add(new ActiveSkill(skill, level, fellow, target));
    }

    void AddTarget(int target, BuffTargetData buffTarget, FellowOwnedData? fellow, FamilyOwnedData? member)
    {
        switch (buffTarget.Filter)
        {
            case BuffFilter.Self:
                Know(fellow is null ? [] : [fellow.Id]);
                break;
            case BuffFilter.Blessed:
                Know(rules.SkillModule.GetBlessedFellows(buffTarget, profile, member).Distinct());
                break;
            default:
                tested.Add((target, buffTarget));
                break;
        }

        void Know(IEnumerable<string> fellowIds)
        {
            foreach (var id in fellowIds)
            {
                if (!knownByFellowId.TryGetValue(id, out var known))
                {
                    knownByFellowId.Add(id, known = []);
                }

                known.Add(target);
            }
        }
    }

    void FindTargetsThatReach(FellowOwnedData fellow)
    {
        isReached = new bool[targets.Count];
        foreach (var (target, buffTarget) in tested)
        {
            isReached[target] = rules.SkillModule.FellowFitsBuffTarget(buffTarget, fellow, profile, null, null);
        }

        foreach (var target in knownByFellowId.GetValueOrDefault(fellow.Id) ?? [])
        {
            isReached[target] = true;
        }

        lastFellow = fellow;
    }

    sealed class ActiveSkill(SkillData skill, int level, FellowOwnedData? fellow, int target)
    {
        decimal? value;

        public readonly FellowOwnedData? Fellow = fellow;
        public readonly int Target = target;

        public decimal GetValue(MathFunctions mathFunctions) => value ??= skill.GetValue(level, mathFunctions);
    }
}
