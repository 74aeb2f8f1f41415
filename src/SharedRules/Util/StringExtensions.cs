/*
 * Lets null checks, a single replacement and JSON conversion be written as calls on the value
 * itself.
 */
namespace Velmorin.SharedRules;

public static class StringExtensions
{
    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);

    /// <summary>
    /// Compares ordinally: "a-b-a" with "a" to "x" gives "x-b-a". Without a match the same text
    /// comes back.
    /// </summary>
    public static string ReplaceFirst(this string text, string oldStr, string newStr)
    {
        var start = text.IndexOf(oldStr, StringComparison.Ordinal);
        return start < 0 ? text : string.Concat(text.AsSpan(0, start), newStr, text.AsSpan(start + oldStr.Length));
    }

    public static string ToJson(this object record) => RulesJson.Write(record);

    public static T? FromJson<T>(this string text) => RulesJson.Read<T>(text);
}
