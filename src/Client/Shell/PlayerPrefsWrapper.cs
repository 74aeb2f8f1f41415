using System.Runtime.CompilerServices;

namespace Velmorin.Client.Shell;

/// <summary>
/// The client's settings, marks and small caches, each under a key of its own. Every write reaches the disk at once;
/// one that fails is logged and still holds until the game ends. A key whose format changes gets a new name ("..._v2"),
/// so that nobody reads the old form.
/// </summary>
public sealed class PlayerPrefsWrapper(IStore store)
{
    // What this run has written, for each kind of value by itself.
    readonly Dictionary<string, float> floats = [];
    readonly Dictionary<string, int> ints = [];
    readonly Dictionary<string, string> texts = [];

    public float GetFloat(string key, float defaultValue = 0) => floats.TryGetValue(key, out var value) ? value : store.GetFloat(key) ?? defaultValue;

    public int GetInt(string key, int defaultValue = 0) => ints.TryGetValue(key, out var value) ? value : store.GetInt(key) ?? defaultValue;

    public string GetString(string key, string defaultValue = "") => texts.TryGetValue(key, out var value) ? value : store.GetString(key) ?? defaultValue;

    public void SetFloat(string key, float value) => Set(floats, key, value, store.SetFloat);

    public void SetInt(string key, int value) => Set(ints, key, value, store.SetInt);

    public void SetString(string key, string value) => Set(texts, key, value, store.SetString);

    /// <summary>A switch that also remembers that it is off.</summary>
    public bool IsOn(string key) => GetInt(key) == 1;

    /// <summary>A switch that is on for as long as its key is there.</summary>
    public void SetFlag(string key, bool isOn)
    {
        if (isOn) SetInt(key, 1);
        else
        {
            DeleteKey(key);
            Save();
        }
    }

    public bool HasKey(string key) => store.Has(key);

    /// <summary>Reaches the disk with the next write, or with <see cref="Save"/>.</summary>
    public void DeleteKey(string key)
    {
        store.Delete(key);
        floats.Remove(key);
        ints.Remove(key);
        texts.Remove(key);
    }

    /// <inheritdoc cref="DeleteKey"/>
    public void DeleteAll()
    {
        store.DeleteAll();
        ClearCache();
    }

    public void Save() => Attempt(store.Flush);

    /// <summary>From now on everything is read from the store again.</summary>
    public void ClearCache()
    {
        floats.Clear();
        ints.Clear();
        texts.Clear();
    }

    void Set<T>(Dictionary<string, T> written, string key, T value, Action<string, T> write, [CallerMemberName] string operation = "")
    {
        written[key] = value;
        Attempt(() =>
        {
            write(key, value);
            store.Flush();
        }, operation);
    }

    void Attempt(Action write, [CallerMemberName] string operation = "")
    {
        try
        {
            write();
        }
        catch (Exception error)
        {
            LogUtil.LogError(this, error.Message, memberName: operation);
        }
    }
}
