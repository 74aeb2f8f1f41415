using System.Text;

namespace Velmorin.PortalSdk.Attribution;

/// <summary>The hand-written JSON of the events, whose keys stand in a fixed order.</summary>
static class SimpleJson
{
    /// <summary>Control characters are escaped too: a line break of a launch link would break the event.</summary>
    public static string Escape(string? text)
    {
        var result = new StringBuilder();
        foreach (var c in text ?? "")
        {
            if (c is '\\' or '"') result.Append('\\').Append(c);
            else if (char.IsControl(c)) result.Append("\\u").Append(((int)c).ToString("x4"));
            else result.Append(c);
        }
        return result.ToString();
    }

    public static string Pair(string? key, string? value) => $"\"{Escape(key)}\":\"{Escape(value)}\"";

    public static string DictToJson(IEnumerable<KeyValuePair<string, string>>? pairs) =>
        "{" + string.Join(',', pairs?.Select(pair => Pair(pair.Key, pair.Value)) ?? []) + "}";
}
