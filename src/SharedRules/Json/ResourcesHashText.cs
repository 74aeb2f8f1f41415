/*
 * Writes a resources record as compact JSON with its three keys in a fixed order. Write lays out
 * the record, AppendMap its two maps and AppendText every key and text, all into one
 * StringBuilder. Any change to order, escapes or punctuation changes the hash, so client and
 * server must make it together.
 */
using System.Text;

namespace Velmorin.SharedRules;

/// <summary>
/// The text of which client and server compare the hash. It is written by hand because a serialiser may escape or
/// order differently after an update, and then no client could play any more.
/// </summary>
public static class ResourcesHashText
{
    public static string Write(ResourcesServerData? resources)
    {
        if (resources is null) return "null";
        var text = new StringBuilder(2048);
        text.Append("{\"LastProducedGoldTime\":");
        AppendText(text, resources.LastProducedGoldTime);
        text.Append(",\"Resources\":");
        // The invariant culture keeps a regional minus sign out of the text.
        AppendMap(text, resources.Resources, static (text, count) => text.Append(CultureInfo.InvariantCulture, $"{count}"));
        text.Append(",\"RestoredTime\":");
        AppendMap(text, resources.RestoredTime, AppendText);
        return text.Append('}').ToString();
    }

    /// <summary>
    /// Entries come in the order of the map, which SortedTextMap takes from TextOrder. A null map
    /// gives null and an empty one {}, so the two hash differently.
    /// </summary>
    static void AppendMap<T>(StringBuilder text, SortedTextMap<T>? map, Action<StringBuilder, T> appendValue)
    {
        if (map is null)
        {
            text.Append("null");
            return;
        }
        text.Append('{');
        var first = true;
        foreach (var (key, value) in map)
        {
            if (!first) text.Append(',');
            first = false;
            AppendText(text, key);
            text.Append(':');
            appendValue(text, value);
        }
        text.Append('}');
    }

    /// <summary>
    /// Null stays without quotes and so differs from an empty text.
    /// </summary>
    static void AppendText(StringBuilder text, string? value)
    {
        if (value is null)
        {
            text.Append("null");
            return;
        }
        text.Append('"');
        foreach (var letter in value)
        {
            switch (letter)
            {
                case '"': text.Append("\\\""); break;
                case '\\': text.Append("\\\\"); break;
                case '\b': text.Append("\\b"); break;
                case '\t': text.Append("\\t"); break;
                case '\n': text.Append("\\n"); break;
                case '\f': text.Append("\\f"); break;
                case '\r': text.Append("\\r"); break;
                case < ' ': text.Append(CultureInfo.InvariantCulture, $"\\u{(int)letter:x4}"); break;
                default: text.Append(letter); break;
            }
        }
        text.Append('"');
    }
}
