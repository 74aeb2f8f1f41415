namespace Velmorin.SharedRules;

/// <summary>
/// The one sorted map of profile and commands. Its order decides rules and the state hash, so it never
/// depends on the player's regional settings or on how the map was made.
/// </summary>
public sealed class SortedTextMap<T> : SortedDictionary<string, T>
{
    public SortedTextMap() : base(TextOrder.Instance) { }

    public SortedTextMap(IEnumerable<KeyValuePair<string, T>> entries) : this()
    {
        foreach (var (key, value) in entries) this[key] = value;
    }
}

public static class SortedTextMapExtensions
{
    /// <summary>The record under the key; a missing one is made and kept.</summary>
    public static T GetOrNew<T>(this SortedTextMap<T> map, string key) where T : class, new()
    {
        if (!map.TryGetValue(key, out var value) || value is null) map[key] = value = new T();
        return value;
    }

    /// <summary>What is granted adds up to the largest number at most.</summary>
    /// <returns>What was added.</returns>
    public static int Grant(this SortedTextMap<int> map, string key, decimal value)
    {
        var before = map.GetValueOrDefault(key);
        map[key] = (int)Math.Clamp(before + value, int.MinValue, int.MaxValue);
        return unchecked(map[key] - before);
    }
}

/// <summary>Dictionary order of the invariant culture: "gold_x" comes before "gold2".</summary>
public sealed class TextOrder : IComparer<string>
{
    public static readonly TextOrder Instance = new();

    static readonly CompareInfo invariant = CultureInfo.InvariantCulture.CompareInfo;

    public int Compare(string? x, string? y)
    {
        if (ReferenceEquals(x, y)) return 0;
        var order = invariant.Compare(x, y, CompareOptions.None);
        // Two ids that differ only in a character without weight are still two keys.
        return order != 0 ? order : string.CompareOrdinal(x, y);
    }

    /// <summary>Without full culture data the order differs from other machines': better not to start at all.</summary>
    public static void EnsureCultureData()
    {
        if (Instance.Compare("a_b", "a1") >= 0)
        {
            throw new InvalidOperationException("Texts don't sort as on other machines: the culture data (ICU) is missing.");
        }
    }
}
