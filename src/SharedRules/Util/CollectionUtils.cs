/*
 * Turns separated text into typed lists: each overload ends in the split by a string separator,
 * and the numeric ones then parse every piece through ToList.
 */
using System.Numerics;

namespace Velmorin.SharedRules;

/// <summary>Splits config cells. An empty cell is an empty list; nothing is trimmed and empty pieces count.</summary>
public static class CollectionUtils
{
    public static List<int> StringToIntList(string? text, string separator) => ToList<int>(text, separator, NumberStyles.Integer);
    public static List<int> StringToIntList(string? text, char separator) => StringToIntList(text, separator.ToString());
    public static List<ulong> StringToUlongList(string? text, string separator) => ToList<ulong>(text, separator, NumberStyles.Integer);
    public static List<ulong> StringToUlongList(string? text, char separator) => StringToUlongList(text, separator.ToString());
    public static List<float> StringToFloatList(string? text, char separator) => ToList<float>(text, separator.ToString(), NumberStyles.Float);
    public static List<string> StringToStringList(string? text, char separator) => StringToStringList(text, separator.ToString());

    public static List<string> StringToStringList(string? text, string separator) =>
        string.IsNullOrEmpty(text) ? [] : [.. text.Split(separator)];

    /// <summary>
    /// One bad piece fails the whole list: "1,,2" throws on the empty piece, while "1, 2" passes
    /// because both number styles allow surrounding spaces. The invariant culture makes "1.5" read
    /// the same on every machine.
    /// </summary>
    static List<T> ToList<T>(string? text, string separator, NumberStyles style) where T : INumberBase<T> =>
        StringToStringList(text, separator).ConvertAll(piece => T.Parse(piece, style, CultureInfo.InvariantCulture));
}
