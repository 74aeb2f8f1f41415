namespace Velmorin.SharedRules;

public enum StatBuffCalculationType
{
    None = 0,
    BaseMultiplier = 1,
    Addition = 2,
    FinalMultiplier = 3,
}

/// <summary>
/// Turns a base value into its buffed value: (base × (1 + base multipliers) + additions) × (1 + final multipliers).
/// The features register their buffs while they are constructed, before the first value is worked out.
/// </summary>
/// <typeparam name="T">What the buffs act on.</typeparam>
public class StatBuffCalculator<T>
{
    /// <summary>In order of registration, which is the order in which the screens list them.</summary>
    public sealed class Registry : OrderedDictionary<string, Func<VelmorinGameProfile, T, decimal>>;

    public readonly Registry BaseMultipliers = [];
    public readonly Registry Additions = [];
    public readonly Registry FinalMultipliers = [];

    /// <summary>The first buff of an id stays.</summary>
    public void RegisterBuff(string buffId, Func<VelmorinGameProfile, T, decimal> buff, StatBuffCalculationType statBuffCalculationType)
    {
        if (RegistryOf(statBuffCalculationType) is { } registry && !registry.TryAdd(buffId, buff))
        {
            LogUtil.LogError(this, $"{statBuffCalculationType} buff with ID {buffId} already exists.");
        }
    }

    public void RegisterBuffs(string buffId, Func<VelmorinGameProfile, T, decimal>? baseMultBuff = null,
        Func<VelmorinGameProfile, T, decimal>? additionBuff = null, Func<VelmorinGameProfile, T, decimal>? finalMultBuff = null)
    {
        Add(baseMultBuff, StatBuffCalculationType.BaseMultiplier);
        Add(additionBuff, StatBuffCalculationType.Addition);
        Add(finalMultBuff, StatBuffCalculationType.FinalMultiplier);

        void Add(Func<VelmorinGameProfile, T, decimal>? buff, StatBuffCalculationType kind)
        {
            if (buff is not null) RegisterBuff(buffId, buff, kind);
        }
    }

    public decimal CalculateBuffValue(VelmorinGameProfile profile, T target, Registry buffList)
    {
        var sum = 0m;
        for (var i = 0; i < buffList.Count; i++) sum += RoundDown(buffList.GetAt(i).Value(profile, target));
        return sum;
    }

    public decimal Evaluate(VelmorinGameProfile profile, T target, decimal baseValue)
    {
        var baseMultiplier = CalculateBuffValue(profile, target, BaseMultipliers);
        var addition = CalculateBuffValue(profile, target, Additions);
        var finalMultiplier = CalculateBuffValue(profile, target, FinalMultipliers);
        return (baseValue * (1 + baseMultiplier) + addition) * (1 + finalMultiplier);
    }

    /// <summary>Where a value comes from, for the screens that explain it.</summary>
    public List<(string BuffId, decimal Value)> GetBuffValues(VelmorinGameProfile profile, T target,
        StatBuffCalculationType statBuffCalculationType, bool showZeroValues)
    {
        var registry = RegistryOf(statBuffCalculationType)
            ?? throw new ArgumentOutOfRangeException(nameof(statBuffCalculationType), statBuffCalculationType, null);
        return registry
            .Select(buff => (buff.Key, Value: RoundDown(buff.Value(profile, target))))
            .Where(buff => showZeroValues || buff.Value != 0)
            .ToList();
    }

    Registry? RegistryOf(StatBuffCalculationType kind) => kind switch
    {
        StatBuffCalculationType.BaseMultiplier => BaseMultipliers,
        StatBuffCalculationType.Addition => Additions,
        StatBuffCalculationType.FinalMultiplier => FinalMultipliers,
        _ => null,
    };

    /// <summary>Every buff counts in whole hundredths.</summary>
    static decimal RoundDown(decimal value) => value.Scale <= 2 ? value : Math.Floor(value * 100) / 100;
}
