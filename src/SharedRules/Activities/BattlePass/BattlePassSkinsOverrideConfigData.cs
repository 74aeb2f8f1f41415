/*
 * Splits one text entry at its first colon into a pass id and its ordered skin list, and throws
 * when there is no colon.
 */
namespace Velmorin.SharedRules;

/// <summary>The skins that a pass offers in turn: "bp1:skin_a,skin_b".</summary>
public sealed class BattlePassSkinsOverrideConfigData
{
    public readonly string id;
    public readonly List<string> skin_ids;

    public BattlePassSkinsOverrideConfigData(string text)
    {
        var colon = text.IndexOf(':');
        if (colon < 0) throw new FormatException($"\"{text}\" has not the form pass:skin,skin");
        // For "bp1:skin_a,skin_b" the colon is at 3, so the id is the first three characters and
        // the list starts at position 4.
        id = text[..colon];
        skin_ids = CollectionUtils.StringToStringList(text[(colon + 1)..], ',');
    }
}
