namespace Velmorin.SharedRules;

/// <summary>
/// The skills that a group of characters has at work, and what they add to each fellow. Skills with the same target
/// reach the same fellows, so they are looked at and summed together: values have 15 digits at most, and sums of such
/// decimals are exact in any order. Lives no longer than a refresh: nothing may change meanwhile.
/// </summary>
/// <param name="buffTypes">How the names of what is raised are compared.</param>
/// <param name="logMissing">Told of skills that stand in no sheet.</param>
public sealed class FellowSkillBuffs(RulesHost rules, VelmorinGameProfile profile, StringComparer buffTypes, Action<string> logMissing)
{
    readonly OrderedDictionary<string, SkillData> skills = rules.Config<SkillsDataProvider>(profile).Skills;
    readonly MathFunctions mathFunctions = rules.Config<MathFunctions>(profile);

    /// <summary>Every target has a number. Whether it reaches a fellow is tested, or known from the start by the fellow's id.</summary>
    readonly Dictionary<(BuffFilter, string, object?), int> targets = [];
    readonly List<(int Target, BuffTargetData BuffTarget)> tested = [];
    readonly Dictionary<string, List<int>> knownByFellowId = [];

    /// <summary>By what is raised and how, then by the number of the target.</summary>
    readonly Dictionary<StatBuffCalculationType, Dictionary<string, Dictionary<int, SkillsOfTarget>>> groups = [];

    FellowOwnedData? lastFellow;
    List<int> lastTargets = [];

    /// <summary>Null for a skill that helps somebody else: it has no part in this, and its condition needs no look.</summary>
    public SkillData? Find(string skillId, string endOfLog = "")
    {
        if (!skills.TryGetValue(skillId, out var skill)) logMissing($"skill {skillId}{endOfLog}");
        return skill?.BuffTarget?.Category == BuffCategory.Fellow ? skill : null;
    }

    public void Add(SkillData skill, int level, FellowOwnedData owner) => Add(skill, level, owner, null);

    public void Add(SkillData skill, int level, FamilyOwnedData owner) => Add(skill, level, null, owner);

    /// <param name="filter">Leaves out the skills of some of the fellows.</param>
    public decimal Sum(FellowOwnedData targetFellow, StatBuffCalculationType calculationType, string buffType,
        Predicate<FellowOwnedData>? filter = null)
    {
        if (groups.GetValueOrDefault(calculationType)?.GetValueOrDefault(buffType) is not { } group) return 0;
        if (lastFellow != targetFellow) (lastFellow, lastTargets) = (targetFellow, FindTargetsThatReach(targetFellow));
        var sum = 0m;
        foreach (var target in lastTargets)
        {
            if (group.TryGetValue(target, out var skills)) sum += skills.Sum(mathFunctions, filter);
        }
        return sum;
    }

    void Add(SkillData skill, int level, FellowOwnedData? fellow, FamilyOwnedData? member)
    {
        // At level 0 a skill does nothing, whatever its formula says.
        if (level == 0 || skill.BuffTarget is not { Category: BuffCategory.Fellow } buffTarget) return;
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
        if (!groups.TryGetValue(skill.BuffCalculation, out var byType)) groups.Add(skill.BuffCalculation, byType = new(buffTypes));
        if (!byType.TryGetValue(skill.BuffType, out var group)) byType.Add(skill.BuffType, group = []);
        if (!group.TryGetValue(target, out var skills)) group.Add(target, skills = new SkillsOfTarget());
        skills.Add((skill, level, fellow));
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
                if (!knownByFellowId.TryGetValue(id, out var known)) knownByFellowId.Add(id, known = []);
                known.Add(target);
            }
        }
    }

    List<int> FindTargetsThatReach(FellowOwnedData fellow) =>
    [
        .. knownByFellowId.GetValueOrDefault(fellow.Id) ?? [],
        .. tested
            .Where(target => rules.SkillModule.FellowFitsBuffTarget(target.BuffTarget, fellow, profile, null, null))
            .Select(target => target.Target),
    ];

    sealed class SkillsOfTarget : List<(SkillData Skill, int Level, FellowOwnedData? Fellow)>
    {
        decimal? sum;

        public decimal Sum(MathFunctions mathFunctions, Predicate<FellowOwnedData>? filter)
        {
            if (filter is not null)
            {
                return this.Where(skill => skill.Fellow is not null && filter(skill.Fellow))
                    .Sum(skill => skill.Skill.GetValue(skill.Level, mathFunctions));
            }
            return sum ??= this.Sum(skill => skill.Skill.GetValue(skill.Level, mathFunctions));
        }
    }
}
