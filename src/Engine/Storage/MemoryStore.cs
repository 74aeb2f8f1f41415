/*
 * Holds all kinds of values boxed in one dictionary, so setting a key replaces whatever kind it
 * had. Changes raise a flag that Flush lowers; a derived store overrides Flush to save first.
 */
namespace Velmorin.Engine;

/// <summary>A store that lives as long as the object.</summary>
public class MemoryStore : IStore
{
    /// <summary>Values are floats, integers and texts.</summary>
    protected Dictionary<string, object> Values { get; } = [];

    protected bool HasChanged { get; set; }

    public float? GetFloat(string key) => Values.GetValueOrDefault(key) as float?;

    public int? GetInt(string key) => Values.GetValueOrDefault(key) as int?;

    public string? GetString(string key) => Values.GetValueOrDefault(key) as string;

    public void SetFloat(string key, float value) => Set(key, value);

    public void SetInt(string key, int value) => Set(key, value);

    public void SetString(string key, string value) => Set(key, value);

    public bool Has(string key) => Values.ContainsKey(key);

    /// <summary>
    /// Removing a missing key gives false, and the "or" keeps an earlier unsaved change marked.
    /// </summary>
    public void Delete(string key) => HasChanged |= Values.Remove(key);

    public void DeleteAll()
    {
        HasChanged |= Values.Count > 0;
        Values.Clear();
    }

    public virtual void Flush() => HasChanged = false;

    void Set(string key, object value)
    {
        ArgumentNullException.ThrowIfNull(value);
        // Boxed values are equal only within one type: 1 set over 1f still replaces it and counts
        // as a change.
        if (value.Equals(Values.GetValueOrDefault(key))) return;
        Values[key] = value;
        HasChanged = true;
    }
}
