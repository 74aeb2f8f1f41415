namespace Velmorin.SharedRules;

/// <summary>One condition, asked of one player. The files beside this one say what each type of condition measures.</summary>
sealed class Condition(RulesHost rules, VelmorinGameProfile profile, QuestProgressConfigData configData, double? parameter)
{
    public RulesHost Rules => rules;

    public VelmorinGameProfile Profile => profile;

    public string Type => configData.quest_type;

    /// <summary>What the condition is narrowed to; empty for nothing.</summary>
    public string Modulation => configData.modulation;

    public bool HasModulation => Modulation.Length > 0;

    public ulong Value => parameter is null ? configData.quest_value : configData.GetQuestValue(parameter, Config<MathFunctions>());

    public DateTime Now => rules.Clock.UtcNow;

    public T Config<T>() where T : IConfigDataProvider => rules.Config<T>(profile);

    /// <summary>Whole seconds; 0 for what is still to come.</summary>
    public ulong SecondsSince(DateTime time) => (ulong)Math.Max(0, (Now - time).TotalSeconds);

    /// <summary>The entry that the modulation names, or all entries together.</summary>
    public ulong Count(SortedTextMap<ulong> entries) =>
        HasModulation ? entries.GetValueOrDefault(Modulation) : entries.Values.Total(count => count);

    /// <summary>Logs a fault of the sheet that the condition stands in. Such a condition is never met.</summary>
    public void Fault(string message) => LogUtil.LogError(nameof(QuestProgressController), message, memberName: nameof(QuestProgressController.GetQuestState));

    /// <summary>Splits "first/second"; null with a log line when the modulation has another form.</summary>
    public string[]? Parts(string format, string example)
    {
        var count = format.AsSpan().Count('/') + 1;
        var parts = Modulation.Split('/', count);
        if (parts.Length == count && parts[^1].Length > 0) return parts;
        FaultyModulation(format, example);
        return null;
    }

    public void FaultyModulation(string format, string example) =>
        Fault($"invalid modulation for {Type}: \"{Modulation}\". Format should be {format}, e.g. {example}");

    /// <summary>The member of that name; null with a log line when there is none.</summary>
    public T? Names<T>(string text, string what) where T : struct, Enum
    {
        if (EnumParser<T>.TryConvert(text, out var member)) return member;
        Fault($"couldn't parse {what} \"{text}\" in modulation \"{Modulation}\"!");
        return null;
    }

    public QuestProgressState State(ulong progress, ulong target) => new(configData, progress, target);
}

static class Sums
{
    /// <summary>Wraps around like every sum of the rules.</summary>
    public static ulong Total<T>(this IEnumerable<T> items, Func<T, ulong> number) =>
        items.Aggregate(0UL, (sum, item) => unchecked(sum + number(item)));

    public static int Highest<T>(this IEnumerable<T> items, Func<T, int> number) => items.Select(number).DefaultIfEmpty().Max();
}
