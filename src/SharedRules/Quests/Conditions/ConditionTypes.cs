using System.Collections.Frozen;

namespace Velmorin.SharedRules;

/// <param name="Most">How high the measured number can ever get, when the game holds only so many.</param>
sealed record ConditionType(Func<Condition, QuestProgressState> Judge, Func<Condition, int>? Most);

/// <summary>Every type of condition by its name, with how it is judged.</summary>
sealed class ConditionTypes
{
    public static readonly FrozenDictionary<string, ConditionType> All = new ConditionTypes().types.ToFrozenDictionary();

    readonly Dictionary<string, ConditionType> types = [];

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

    public void Add(string type, Func<Condition, QuestProgressState> judge, Func<Condition, int>? most = null) => types.Add(type, new(judge, most));

    /// <summary>Met when the measured number reaches the condition's value; never when there is nothing to measure.</summary>
    public void Count(string type, Func<Condition, ulong?> measure, Func<Condition, int>? most = null) => Add(type, condition =>
        measure(condition) is { } progress ? condition.State(progress, condition.Value) : Never(condition), most);

    public void Count(string type, Func<Condition, int> measure, Func<Condition, int>? most = null) =>
        Count(type, condition => (ulong?)measure(condition), most);

    /// <summary>Counts 1 when the test holds.</summary>
    public void CountOne(string type, Func<Condition, bool> test) => Count(type, condition => test(condition) ? 1 : 0, most: _ => 1);

    /// <summary>Met when the test holds, whatever the condition's value is.</summary>
    public void YesNo(string type, Func<Condition, bool> test) => Add(type, condition =>
        test(condition) ? condition.State(1, 1) : Never(condition));

    /// <summary>Met until the measured number is above the condition's value.</summary>
    public void AtMost(string type, Func<Condition, ulong> measure) => Add(type, condition =>
        condition.State(condition.Value, measure(condition)));

    public static QuestProgressState Never(Condition condition) => condition.State(0, 1);
}
