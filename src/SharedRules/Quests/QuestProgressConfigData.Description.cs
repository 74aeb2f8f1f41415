namespace Velmorin.SharedRules;

public sealed partial class QuestProgressConfigData
{
    /// <summary>The goal in the player's language, with its number and with the names of what it is about.</summary>
    /// <param name="parameter">The x at which a target that is a formula is worked out.</param>
    public string GetDescription(ILocalization? localization, double? parameter = null, MathFunctions? mathFunctions = null,
        bool shortDescription = false)
    {
        var text = Translate("#quest_descr_" + quest_type + (modulation.Length > 0 ? "_mod" : "") + (shortDescription ? "_short" : ""));
        var value = GetQuestValue(parameter, mathFunctions);
        text = text.Replace("%val%", quest_type == "complete_stage_total"
            ? StageUtils.GetStepForUI(value)
            : GoldCalculator.GetResourceValueForUI(value));

        // "tamsin/SSR" asks one character for one thing.
        var (id, detail) = modulation.Split('/') is [var first, var second, ..] ? (first, second) : (modulation, "");
        Name("%building%", "#building_name_" + modulation);
        Name("%res%", "#" + modulation);
        Name("%fellow_rarity%", "#" + detail.ToLowerInvariant());
        Name("%family_rarity%", "#" + detail.ToLowerInvariant());
        Name("%bond%", "#family_bond_" + detail.ToLowerInvariant());
        Name("%fellow%", FellowModule.GetFellowLocalization(id, FellowLocalization.Name));
        Name("%family%", FamilyModule.GetFamilyLocalization(id, FamilyLocalization.Name));
        text = text.Replace("%modulation%", modulation);
        return localization?.ApplyEndings(text) ?? text;

        void Name(string place, string key)
        {
            if (text.Contains(place)) text = text.Replace(place, Translate(key));
        }

        string Translate(string key) => localization?.GetTranslation(key) ?? key;
    }
}
