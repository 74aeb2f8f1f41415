namespace Velmorin.SharedRules;

/// <summary>One goal or one condition of an unlock: what is measured, how much of it is asked for, and of whom.</summary>
public sealed partial class QuestProgressConfigData
{
    public readonly string quest_type;

    /// <summary>The target, when it is a plain number.</summary>
    public readonly ulong quest_value;

    /// <summary>The target as a formula, when it is no plain number.</summary>
    public readonly string? quest_string_value;

    /// <summary>Narrows the goal, for example to one fellow; empty for none.</summary>
    public readonly string modulation;

    public QuestProgressConfigData(string questType, string questRawValue, string modulation)
    {
        quest_type = questType.Trim();
        this.modulation = modulation.Trim();
        var value = questRawValue.Trim();
        if (quest_type == "complete_stage_total" && value.AsSpan().ContainsAny('-', '_') && !value.Contains('('))
        {
            quest_value = ParseStage(value);
        }
        else if (!TryParse(value, out quest_value))
        {
            quest_string_value = value;
        }
    }

    public QuestProgressConfigData(string quest_type, ulong quest_value, string? quest_string_value, string modulation) =>
        (this.quest_type, this.quest_value, this.quest_string_value, this.modulation) =
        (quest_type, quest_value, quest_string_value, modulation);

    /// <summary>The target; a formula needs the x at which it is worked out, and counts as 0 without one.</summary>
    public ulong GetQuestValue(double? parameter, MathFunctions? mathFunctions)
    {
        if (parameter is not { } x || string.IsNullOrEmpty(quest_string_value)) return quest_value;
        mathFunctions ??= new MathFunctions();
        var isName = mathFunctions.functions.ContainsKey(quest_string_value);
        return RulesMath.ToUInt64(new MathExpression(quest_string_value + (isName ? "(x)" : ""), mathFunctions).Evaluate(x));
    }

    /// <summary>"3-2": the second section of the third stage.</summary>
    ulong ParseStage(string value)
    {
        var parts = value.Split(value.Contains('-') ? '-' : '_');
        return TryParse(parts[0], out var stage) && TryParse(parts[1], out var section)
            ? StageCommandProcessor.GetStageGlobalStepWithNegotiate(stage, section, 1)
            : throw new FormatException($"[{quest_type}] Invalid stage value: {value}");
    }

    static bool TryParse(string text, out ulong number) =>
        ulong.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
