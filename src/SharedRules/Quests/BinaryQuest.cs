using System.Text.RegularExpressions;

namespace Velmorin.SharedRules;

/// <summary>
/// An unlock condition: named conditions joined by "," or "&amp;" (and) and "|" (or), with parentheses, and for each
/// a value and a modulation that narrows it. Sheets write it in three columns, or in one cell separated by ";":
/// <code>reach_rank_total,complete_stage_total;5,3-2;,</code>
/// </summary>
public sealed partial class BinaryQuest
{
    public const char Separator = ';';

    readonly string expression = "";
    readonly string configUnlockString = "";
    readonly QuestProgressConfigData[] questsArray = [];

    /// <summary>No condition: always met.</summary>
    public BinaryQuest()
    {
    }

    public BinaryQuest(string? unlockTypes, string? unlockValues, string? unlockModulations)
    {
        if (string.IsNullOrEmpty(unlockTypes)) return;
        configUnlockString = string.Join(Separator, unlockTypes, unlockValues, unlockModulations);
        expression = unlockTypes.Replace(',', '&').Replace(" ", "");
        var names = expression.Replace("(", "").Replace(")", "").Split('&', '|');
        if (ComplexCondition && names.Contains("")) throw new FormatException($"a condition has no name: {unlockTypes}");
        var values = Split(unlockValues, "unlockValues");
        var modulations = Split(unlockModulations, "unlockModulations");
        questsArray = names.Select((name, i) => new QuestProgressConfigData(name, values[i], modulations[i])).ToArray();

        string[] Split(string? text, string what)
        {
            var parts = text?.Split(',') ?? [];
            return parts.Length == names.Length
                ? parts
                : throw new FormatException($"unlock_type count != unlock_value count, unlockTypes:{expression}, {what}: {text}");
        }
    }

    /// <summary>Reads the form that keeps all three texts in one cell.</summary>
    public BinaryQuest(string? strData, char separator = Separator) : this(Unpack(strData, separator))
    {
    }

    BinaryQuest(string[] texts) : this(texts[0], texts[1], texts[2])
    {
    }

    /// <summary>Both "and" and "or" stand in the expression.</summary>
    public bool ComplexCondition => expression.Contains('&') && expression.Contains('|');

    public bool IsEmpty => questsArray.Length == 0;

    public bool IsUnlocked(VelmorinGameProfile profile, QuestProgressController questProgressController)
    {
        if (!ComplexCondition) return expression.Contains('|') ? questsArray.Any(IsMet) : questsArray.All(IsMet);
        var next = 0;
        var numbers = ConditionName().Replace(expression, _ => IsMet(questsArray[next++]) ? "1" : "0");
        return Math.Abs(RPN.Calculate(numbers) - 1) < 0.01;

        bool IsMet(QuestProgressConfigData condition) => questProgressController.GetQuestState(profile, condition).IsCompleted;
    }

    public QuestProgressConfigData? GetFirst() => questsArray.FirstOrDefault();

    /// <summary>The first condition that is not met, in the order written.</summary>
    public QuestProgressConfigData? GetFirstLocked(VelmorinGameProfile profile, QuestProgressController questProgressController) =>
        questsArray.FirstOrDefault(condition => !questProgressController.GetQuestState(profile, condition).IsCompleted);

    /// <summary>Describes the first condition that is not met; empty when all are.</summary>
    public string GetLockDescription(VelmorinGameProfile profile, QuestProgressController questProgressController,
        ILocalization? localization) =>
        GetFirstLocked(profile, questProgressController)?.GetDescription(localization) ?? "";

    public IReadOnlyList<QuestProgressConfigData> GetAllUnlocks() => questsArray;

    /// <summary>The condition in the form of one cell; empty when there is none.</summary>
    public string GetConfigUnlockString() => configUnlockString;

    public override string ToString() => configUnlockString;

    static string[] Unpack(string? text, char separator)
    {
        var parts = string.IsNullOrEmpty(text) ? ["", "", ""] : text.Split(separator);
        return parts.Length == 3 ? parts : throw new FormatException("Can't parse BinaryQuest, Invalid data format: " + text);
    }

    [GeneratedRegex("[^()&|]+")]
    private static partial Regex ConditionName();
}
