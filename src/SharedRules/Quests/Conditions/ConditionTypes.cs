using System.Collections.Frozen;

namespace Velmorin.SharedRules;

/// <summary>Every type of condition by its name, with how it is judged.</summary>
sealed class ConditionTypes
{
    public static readonly FrozenDictionary<string, Func<Condition, QuestProgressState>> All = new ConditionTypes().judges.ToFrozenDictionary();

    readonly Dictionary<string, Func<Condition, QuestProgressState>> judges = [];

    ConditionTypes()
    {
        FellowConditions.AddTo(this);
        FamilyConditions.AddTo(this);
        SkinConditions.AddTo(this);
        ArtifactConditions.AddTo(this);
        ResourceConditions.AddTo(this);
        VillageConditions.AddTo(this);
        JourneyConditions.AddTo(this);
        PlayerConditions.AddTo(this);
        ActivityConditions.AddTo(this);

        // For what is not released yet.
        Add("coming_soon", Never);
        Add("coming_soon_total", Never);
    }

    public void Add(string type, Func<Condition, QuestProgressState> judge) => judges.Add(type, judge);

    /// <summary>Met when the measured number reaches the condition's value; never when there is nothing to measure.</summary>
    public void Count(string type, Func<Condition, ulong?> measure) => Add(type, condition =>
        measure(condition) is { } progress ? condition.State(progress, condition.Value) : Never(condition));

    public void Count(string type, Func<Condition, int> measure) => Count(type, condition => (ulong?)measure(condition));

    /// <summary>Counts 1 when the test holds.</summary>
    public void CountOne(string type, Func<Condition, bool> test) => Count(type, condition => test(condition) ? 1 : 0);

    /// <summary>Met when the test holds, whatever the condition's value is.</summary>
    public void YesNo(string type, Func<Condition, bool> test) => Add(type, condition =>
        test(condition) ? condition.State(1, 1) : Never(condition));

    /// <summary>Met until the measured number is above the condition's value.</summary>
    public void AtMost(string type, Func<Condition, ulong> measure) => Add(type, condition =>
        condition.State(condition.Value, measure(condition)));

    public static QuestProgressState Never(Condition condition) => condition.State(0, 1);
}
