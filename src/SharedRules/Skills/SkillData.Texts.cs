namespace Velmorin.SharedRules;

/// <summary>How the screens show a skill.</summary>
public sealed partial class SkillData
{
    public string NameFromIdLocalizationKey => $"#skill_id_{Id}_name".ToLowerInvariant();
    public string DescriptionFromIdLocalizationKey => $"#skill_id_{Id}_description".ToLowerInvariant();

    // Skills without texts of their own share those of their kind.
    public string NameFromTargetLocalizationKey => $"#skill_data_{Kind}_name".ToLowerInvariant();
    public string DescriptionFromTargetLocalizationKey => $"#skill_data_{Kind}_description".ToLowerInvariant();

    string Kind => $"{BuffTarget?.Category}_{BuffTarget?.Filter}_{BuffType}";

    /// <summary>"+2.5" for what is added, "+5%" for what is multiplied.</summary>
    /// <param name="shortString">Writes 1230 as "1.23K".</param>
    public string GetValueString(int skillLevel, MathFunctions mathFunctions, bool shortString = false)
    {
        var value = GetValue(skillLevel, mathFunctions);
        var (number, suffix) = BuffCalculation == StatBuffCalculationType.Addition ? (value, "") : (value * 100, "%");
        var text = shortString
            ? GoldCalculator.GetResourceValueForUI(number)
            : number.ToString("0.####", CultureInfo.InvariantCulture);
        return $"+{text}{suffix}";
    }

    public string GetNameLocalization(ILocalization localization) =>
        Fill(localization, NameFromIdLocalizationKey, NameFromTargetLocalizationKey, "");

    public string GetDescriptionLocalization(string valueString, ILocalization localization) =>
        Fill(localization, DescriptionFromIdLocalizationKey, DescriptionFromTargetLocalizationKey, valueString);

    string Fill(ILocalization localization, string ownKey, string sharedKey, string valueString)
    {
        var format = localization.TryGetTranslation(ownKey, out var own) ? own : localization.GetTranslation(sharedKey);
        localization.TryGetTranslation(BuffTarget?.GetTargetLocalizationKey(), out var target);
        return string.Format(CultureInfo.InvariantCulture, format, valueString, target);
    }
}
