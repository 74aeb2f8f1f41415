namespace Velmorin.SharedRules;

/// <summary>Reads cells such as "SR:5,SSR:3". What is no such pair is reported and left out; of two with one key the first counts.</summary>
public static class PairCells
{
    public delegate bool TryParse<T>(string text, [MaybeNullWhen(false)] out T value);

    public static IEnumerable<KeyValuePair<TKey, TValue>> Read<TKey, TValue>(string text, TryParse<TKey> tryParseKey,
        TryParse<TValue> tryParseValue, Action<string> reportInvalid) where TKey : notnull
    {
        var items = text.Split(',');
        var pairs = new OrderedDictionary<TKey, TValue>();
        foreach (var item in string.IsNullOrWhiteSpace(items[0]) ? [] : items)
        {
            if (item.Split(':') is [var left, var right] && tryParseKey(left, out var key) && tryParseValue(right, out var value))
            {
                pairs.TryAdd(key, value);
            }
            else
            {
                reportInvalid(item);
            }
        }
        return pairs;
    }

    /// <summary>A member's name in any letter case, or its number.</summary>
    public static bool Name<T>(string text, out T value) where T : struct, Enum => Enum.TryParse(text, ignoreCase: true, out value);

    public static bool Number(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    public static bool Text(string text, out string same) => (same = text).Length > 0;
}
