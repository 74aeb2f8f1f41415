using System.Collections.Frozen;

namespace Velmorin.SharedRules;

/// <summary>Reads an enumeration's member by its name, in any letter case. Numbers are no names.</summary>
public static class EnumParser<T> where T : struct, Enum
{
    static readonly FrozenDictionary<string, T> dict =
        Enum.GetNames<T>().ToFrozenDictionary(name => name, Enum.Parse<T>, StringComparer.OrdinalIgnoreCase);

    public static T Convert(string text) => TryConvert(text, out var result)
        ? result
        : throw new ArgumentException($"Enum {typeof(T).FullName} doesn't have a case for value = {text}");

    public static T Convert(string text, T defaultValue) => TryConvert(text, out var result) ? result : defaultValue;

    public static List<T> Convert(IEnumerable<string> texts) => texts.Select(Convert).ToList();

    public static bool TryConvert(string text, out T result) => dict.TryGetValue(text, out result);

    /// <summary>All values, the smallest first.</summary>
    public static IReadOnlyList<T> GetValues() => Enum.GetValues<T>().Order().ToList();
}
